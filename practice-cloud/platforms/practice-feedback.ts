/*
 * Generates the sample reviews and claims from the given time and each row's index. Scores,
 * comments, answers and statuses repeat in cycles of different lengths, so the rows vary while the
 * same time gives the same data. Changing one cycle or a list's length shifts which properties
 * meet in a row.
 */
import type { PlatformClaim } from '@shared/records/integrations/platform-claims';
import type { PlatformReview } from '@shared/records/integrations/platform-reviews';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

const COMMENTS = [
  'Lahmacunlar sıcacık geldi, elinize sağlık.',
  'Ayran unutulmuş, onun dışında güzeldi.',
  null,
  'Kurye çok nazikti ama yemek biraz soğumuştu.',
  'Adana dürüm efsane, her hafta söylüyoruz.',
];
const DISHES = ['Lahmacun', 'Adana Dürüm', 'Ayran', 'Künefe', 'Mercimek Çorbası'];

// Two and a half pages for the last thirty days, newest first.
export const practiceReviews = (now: number): PlatformReview[] =>
  Array.from({ length: 50 }, (_, index) => {
    // Reviews lie 14 hours apart, starting one hour ago. The last, index 49, is 687 hours old, a
    // little under 29 days.
    const at = new Date(now - (index * 14 + 1) * HOUR_MS).toISOString();
    const score = 5 - (index % 3);
    const comment = COMMENTS[index % COMMENTS.length] ?? null;
    // Of every fourth review, those with a comment are answered. Index 1 is answered and its
    // answer rejected, index 5 is answered and approved, and index 17 has no comment and so no
    // answer.
    const isAnswered = comment !== null && index % 4 === 1;
    const isRejected = index % 8 === 1;
    return {
      id: `R${9000 - index}`,
      orderNumber: String(10_244_900 - index * 7),
      createdAt: at,
      orderCreatedAt: at,
      rating: { flavor: score, service: 5, delivery: index % 7 === 3 ? null : 4, average: (score + 9) / 3 },
      products: [
        { name: DISHES[index % DISHES.length]!, modifiers: index % 2 ? ['Acılı', 'Soğansız'] : [] },
        { name: DISHES[(index + 2) % DISHES.length]!, modifiers: [] },
      ],
      comment,
      answer: isAnswered
        ? {
            text: 'Geri bildiriminiz için teşekkür ederiz.',
            status: isRejected ? 'REJECTED' : 'APPROVED',
            rejectedReason: isRejected ? { id: 3, reason: 'Telefon numarası paylaşılamaz' } : null,
          }
        : null,
    };
  });

type ClaimItem = PlatformClaim['items'][number];

/**
 * The given fields are spread last so that they win over the defaults. With no fields given, the
 * item waits for a decision and costs 9000 kurus.
 */
const claimItem = (id: string, item: Partial<ClaimItem>): ClaimItem => ({
  id,
  status: 'WaitingInAction',
  note: null,
  customerReasonId: 4005,
  customerReason: null,
  completionReason: null,
  completedAt: null,
  priceKurus: 9000,
  imageUrls: [],
  ...item,
});

// One in its last minute, one with time left, and what was decided in the weeks before.
export function practiceClaims(now: number): PlatformClaim[] {
  // The total is the sum of the item prices, with a missing price as 0: claim 1 comes to 4500 +
  // 24000 = 28500. Every third claim, starting with number 2, asks for the product again instead
  // of money.
  const claim = (number: number, ageMs: number, items: ClaimItem[]): PlatformClaim => ({
    id: `C${number}`,
    orderNumber: String(10_245_000 + number),
    createdAt: new Date(now - ageMs).toISOString(),
    type: items.length > 1 ? 'Standard' : 'Manual',
    totalKurus: items.reduce((sum, { priceKurus }) => sum + (priceKurus ?? 0), 0),
    refundType: number % 3 === 2 ? 'PRODUCT_RESEND' : 'PAY_BACK',
    items,
  });
  // The order matters: the completion reason below is set where index % 3 is 1, which is also
  // where Rejected falls.
  const decided = ['Accepted', 'Rejected', 'Unresolved'];
  // The first two claims are 25 minutes and 3 hours 59 minutes old, and their items still wait.
  // The 24 decided ones follow 26 hours apart, up to 26 days back, which keeps the list newest
  // first.
  return [
    claim(1, 25 * MINUTE_MS, [
      claimItem('C1-1', { note: 'Ayran çıkmadı.', priceKurus: 4500 }),
      claimItem('C1-2', {
        customerReasonId: 4020,
        priceKurus: 24_000,
        imageUrls: ['https://cdn.example.com/claims/c1-2.jpg'],
      }),
    ]),
    claim(2, 4 * HOUR_MS - MINUTE_MS, [claimItem('C2-1', { customerReasonId: 4004 })]),
    ...Array.from({ length: 24 }, (_, index) =>
      claim(3 + index, (index + 1) * 26 * HOUR_MS, [
        claimItem(`C${3 + index}-1`, {
          status: decided[index % decided.length]!,
          customerReasonId: 4002 + (index % 5),
          completionReason: index % 3 === 1 ? 'İtiraz haklı bulundu' : null,
        }),
      ]),
    ),
  ];
}
