using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.select;

namespace vantrel.match.start;

/// <summary>Gives its views a title that says for whom the player waits, if they wait for anybody.</summary>
public sealed class SetQueueTitleDataByGameMode : Component
{
    /// <summary>Of the context object of the screens on which runs begin.</summary>
    public const string EventsContextName = "EventsContext";

    private SubscriptionProvider provider = null!;

    private static GameModes gameMode =>
        ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName)?.GameMode
        ?? ContextObjectUtil.GetContextObjectByComponent<GameMode>(EventsContextName)?.Mode
        ?? GameModes.None;

    protected override void OnStarted() => provider = this.GetComponentOrThrow<SubscriptionProvider>();

    protected override void OnFrame()
    {
        if (provider.Data is null && findTitle() is { } title)
        {
            provider.Data = new DataComposition(new BasicName(L.LT(title)));
        }
    }

    private static string? findTitle() => gameMode switch
    {
        GameModes.Casual or GameModes.Draft or GameModes.Forge or GameModes.Gauntlet or GameModes.Ranked => "dialog.searchforopponent.body",
        GameModes.Challenge => "dialog.waitforchallenge.body",
        _ => null,
    };
}
