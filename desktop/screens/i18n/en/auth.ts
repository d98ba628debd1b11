/*
 * English texts for signing in and signing up, with three slides that present the order screen,
 * courier tracking and the end of day.
 */
import type { auth as turkish } from '../tr/auth';

/**
 * slides is an object with the keys 0, 1 and 2, not an array, so a title is reached as
 * 'auth.slides.1.title'. The type fixes which numbers exist, so adding or dropping a slide starts
 * in the Turkish catalogue. The foot lines are fixed sample text without placeholders.
 */
export const auth: typeof turkish = {
  loginTitle: 'Sign in to Tarlemo Pos',
  signupTitle: 'Register your restaurant',
  email: 'E-mail',
  emailPlaceholder: 'ayse@example.com',
  password: 'Password',
  passwordPlaceholder: 'Enter your password',
  showPassword: 'Show password',
  hidePassword: 'Hide password',
  remember: 'Keep me signed in',
  continue: 'Continue',
  wait: 'Please wait…',
  noAccount: 'No account yet?',
  signupLink: 'Sign up',
  hasAccount: 'Already have an account?',
  loginLink: 'Sign in',
  slides: {
    0: {
      label: 'Order Screen',
      title: 'Trendyol, Yemeksepeti, Getir and phone orders in one list.',
      body: 'Platform orders arrive by themselves; when the phone rings the customer’s name and address appear.',
      foot: 'New · To dispatch · To deliver',
    },
    1: {
      label: 'Courier Tracking',
      title: 'The route is ordered by the customers’ total wait.',
      body: 'Nearest address first. The customer follows the courier on a map from a WhatsApp link.',
      foot: 'Emre · #8 › #9 › #10',
    },
    2: {
      label: 'End of day',
      title: 'See your day at a glance before closing the till.',
      body: 'Revenue by channel and payment, hourly load, courier performance and expenses.',
      foot: 'Revenue · Busy hours · Couriers · Expenses',
    },
  },
};
