namespace vrk.core.ui.lists;

/// <summary>Shows a short list of data objects. Long ones have a <see cref="ScrollGrid"/>.</summary>
public class KorrinUIList : GenericUIList<SubscriptionProvider, DataComposition>;
