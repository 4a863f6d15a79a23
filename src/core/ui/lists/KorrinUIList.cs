namespace vrk.core.ui.lists;

/// <summary>Shows a list of data objects.</summary>
public class KorrinUIList : GenericUIList<SubscriptionProvider, DataComposition>;
