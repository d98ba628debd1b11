import type { auth as turkish } from '../tr/auth';

export const auth: typeof turkish = {
  continue: 'Continue',
  email: 'E-mail',
  hasAccount: 'Already have an account?',
  hidePassword: 'Hide password',
  loginLink: 'Sign in',
  loginTitle: 'Sign in to Tarlemo Pos',
  noAccount: 'No account yet?',
  password: 'Password',
  passwordPlaceholder: 'Enter your password',
  remember: 'Keep me signed in',
  showPassword: 'Show password',
  signupLink: 'Sign up',
  signupTitle: 'Register your restaurant',
  slides: {
    0: {
      body: 'Platform orders arrive by themselves; when the phone rings the customer’s name and address appear.',
      foot: 'New · To dispatch · To deliver',
      label: 'Order Screen',
      title: 'Trendyol, Yemeksepeti, Getir and phone orders in one list.',
    },
    1: {
      body: 'Nearest address first. The customer follows the courier on a map from a WhatsApp link.',
      label: 'Courier Tracking',
      title: 'The route is ordered by the customers’ total wait.',
    },
    2: {
      body: 'Revenue by channel and payment, hourly load, courier performance and expenses.',
      label: 'End of day',
      title: 'See your day at a glance before closing the till.',
    },
  },
  wait: 'Please wait…',
};
