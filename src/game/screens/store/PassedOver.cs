/*
 * Gives each of these server messages an empty type derived from NetworkMessageEvent. None
 * declares a member, so nothing that such a message carries can be read through its type here. The
 * purchase commands in this namespace wait for other types, so these do not decide how a purchase
 * ends.
 */
namespace vantrel.store;

// What the server tells of goods and prices in ways that this client has no use for. Known by name, it is passed over in silence.

public sealed class AllProducts : NetworkMessageEvent;

public sealed class DynamicProductValues : NetworkMessageEvent;

public sealed class FullSellbackNotice : NetworkMessageEvent;

public sealed class GetWalletFailed : NetworkMessageEvent;

public sealed class NoProductsToFulfill : NetworkMessageEvent;

public sealed class OfferRetrievalFailure : NetworkMessageEvent;

public sealed class OverridePrice : NetworkMessageEvent;

/// <summary>
/// Not the answer that a purchase waits for: PurchaseAndOpen ends on ProductsOpened.
/// </summary>
public sealed class PackOpened : NetworkMessageEvent;

/// <summary>
/// Differs from ProductPurchaseFailure, which PurchaseProduct and PurchaseAndOpen take as the
/// refusal and whose error text they hand on.
/// </summary>
public sealed class PurchaseFailure : NetworkMessageEvent;

public sealed class ReceiptAlreadyFulfilled : NetworkMessageEvent;

public sealed class ReceiptInvalid : NetworkMessageEvent;

public sealed class ReceiptValidationError : NetworkMessageEvent;

public sealed class VantrelBuyPrices : NetworkMessageEvent;

public sealed class VantrelCurrencyCaps : NetworkMessageEvent;

public sealed class VantrelDoneWithEntitlements : NetworkMessageEvent;

public sealed class VantrelRMTBonusAlreadyIssued : NetworkMessageEvent;

public sealed class VantrelSellPrices : NetworkMessageEvent;

public sealed class VantrelSinglesPrices : NetworkMessageEvent;

public sealed class VantrelTimeBandsForPurchaseCategories : NetworkMessageEvent;

public sealed class AvailableSteamDLC : NetworkMessageEvent;

public sealed class GoogleProductsPurchased : NetworkMessageEvent;

public sealed class GoogleReceiptAlreadyFulfilled : NetworkMessageEvent;

public sealed class GoogleReceiptInvalid : NetworkMessageEvent;

public sealed class GoogleReceiptValidationError : NetworkMessageEvent;
