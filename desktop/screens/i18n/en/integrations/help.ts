/*
 * English steps for connecting each platform, with a title that takes the platform's name. Every
 * list is in working order, from getting the keys or access to orders arriving.
 */
import type { help as turkish } from '../../tr/integrations/help';

/**
 * The keys of steps are platform codes, and the lists differ in length: GETIR has three steps,
 * TRENDYOL four. For string arrays the type check looks at the element type and not the length, so
 * a step left out in one language goes unnoticed. The address in the third YEMEKSEPETI step comes
 * in through {{url}}, and losing that placeholder would leave the user nothing to pass on.
 */
export const help: typeof turkish = {
  title: 'How to connect {{platform}}',
  steps: {
    FUUDY: [
      'Get the App Secret Key and Rest Secret Key from the Fuudy restaurant panel.',
      "Restaurant ID is your restaurant's ID at Fuudy.",
      'Once saved, orders arrive from Fuudy.',
    ],
    GETIR: [
      'In the Getir Yemek restaurant panel, get the App Secret Key and Restaurant Secret Key from Integration.',
      "Restaurant ID is your restaurant's ID in the Getir panel.",
      'Once connected, orders are pulled every 30 seconds; accept, reject and ready go to Getir from here.',
    ],
    MIGROS: [
      "Ask the Migros Yemek integration team for your restaurant's API key.",
      'Restaurant ID is the ID Migros gave your restaurant.',
      'Once the key is saved, orders arrive from Migros.',
    ],
    TIKLA_GELSIN: [
      'Get the API Key and Merchant ID from the Tıkla Gelsin integration team.',
      'Restaurant ID is your branch ID at Tıkla Gelsin.',
      "Once saved, orders arrive here; 'Prepared' goes back to Tıkla Gelsin.",
    ],
    TRENDYOL: [
      'In the Trendyol GO (Uber Eats) seller panel open My Account › Integration Details.',
      'Copy the API Key, API Secret and Seller ID here.',
      "Store ID is your restaurant's ID in the panel; enter it per brand.",
      'Once connected, orders arrive in Tarlemo Pos on their own; nothing else to set in the panel.',
    ],
    YEMEKSEPETI: [
      'Ask your Yemeksepeti account manager for the Delivery Hero POS integration (Tarlemo Pos); the DH integration team issues a Username, Password and Secret.',
      'Enter a short id for your restaurant in Platform Restaurant ID (e.g. tarlemo-main) and give DH the same value as the "remote id / POS vendor id".',
      'Give DH this order notification (plugin) URL: {{url}}',
      "Chain Code and POS Vendor ID are only filled if DH asks. Once the URL is registered, orders arrive instantly and Status turns 'Connected'.",
    ],
  },
};
