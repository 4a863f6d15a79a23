/*
 * Puts the count and value of the extras from SellAllDataProvider on two optional labels, and
 * opens a prompt that lists the cards when asked. The labels are written again when the provider's
 * version differs from the last one seen, while OverSellThreshold is worked out at each call.
 */
using vantrel.data;
using vantrel.decks.model;
using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.store.singles;

/// <summary>Offers to sell all cards that the player has too many of, once that is worth it. They see them first.</summary>
public sealed class SellAllDataController : Component
{
    /// <summary>How many shards they have to be worth.</summary>
    [Authored]
    public int ShowObjectsThreshold { get; private set; } = 1;

    [Authored]
    private Text? count;

    [Authored]
    private Text? value;

    private ulong version;

    /// <summary>
    /// AnyToSell matters for a threshold of 0 or less, which an empty list with its value of 0
    /// would pass.
    /// </summary>
    public bool OverSellThreshold => extras.AnyToSell && extras.Value >= ShowObjectsThreshold;

    private static SellAllDataProvider extras => Finder.FindOrThrow<SellAllDataProvider>();

    public void Event_ShowPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new SellAllPrompt(new DataComposition(
        new BasicName(L.LT("collection.extras", L.Amount(extras.Count))),
        new BasicDescription(L.LT("collection.extras.question", L.Amount(extras.Value))),
        new BasicDataList(extras.Extras.Select(static extra => new DataComposition(new ArchetypeStack(extra.Card) { CommonCount = extra.Count })))))));

    protected override void OnFrame()
    {
        // The field starts at 0, as does the provider's version while a service is missing, so
        // nothing is written until they exist.
        if (extras.Version != version)
        {
            version = extras.Version;
            show(count, L.LT("collection.extras", L.Amount(extras.Count)));
            show(value, extras.AnyToSell ? L.Amount(extras.Value) : "0");
        }
    }

    private static void show(Text? text, string words)
    {
        if (text.Exists())
        {
            text.Value = words;
        }
    }
}
