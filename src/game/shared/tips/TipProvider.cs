using System.Collections;
using vantrel.cards.archetypes;
using vantrel.leagues;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.serverData;

namespace vantrel.tips;

/// <summary>
/// Has the player read a tip when they do something for the first time. Whoever knows of such a moment raises it; once in each frame the
/// tips that wait for it are asked whether they fit.
/// </summary>
[LoadedAtSignIn]
public sealed class TipProvider : ServerData<RequestedHelpTips>
{
    public const string Player_Adds_Card_To_Deck = "player_adds_card_to_deck";
    public const string Player_Activates_View_Mode = "player_activates_view_mode";
    public const string Player_Begins_A_Draft = "player_begins_a_draft";
    public const string Player_Begins_A_Forge = "player_begins_a_forge";
    public const string Player_Toggles_Ranked_Practice = "player_toggles_ranked_practice";
    public const string Player_Turns_On_Crafting = "player_turns_on_crafting";
    public const string Player_Views_Card = "view_card";
    public const string Tutorial_Skip_Button_Becomes_Visible = "tutorial_skip_button_becomes_visible";
    public const string Player_Enters_Landing = "player_enters_landing";
    public const string Player_MoZes_Card = "dyk_player_view_card";
    public const string Player_Enters_Expedition_Deck_Select = "player_enters_casual_deck_select";
    public const string Player_Full_Zooms_A_Card = "player_full-zooms_a_card";
    public const string Player_Opens_A_New_Deck = "player_opens_a_new_deck";
    public const string Player_Ranks_Up = "player_reaches_silver_league_for_the_first_time";

    /// <summary>In seconds, what the server needs until it has forgotten which tips the player has dismissed.</summary>
    private const double timeToForget = 2;

    /// <summary>What the game knows, with what has to be true besides. The rest never comes.</summary>
    private static readonly Dictionary<string, Func<TipData, DataComposition?, bool>> resolvers = new()
    {
        [Player_Activates_View_Mode] = always,
        [Player_Adds_Card_To_Deck] = speaksOf,
        [Player_Begins_A_Draft] = always,
        [Player_Begins_A_Forge] = always,
        [Player_Enters_Expedition_Deck_Select] = always,
        [Player_Full_Zooms_A_Card] = always,
        [Player_MoZes_Card] = never,
        [Player_Opens_A_New_Deck] = always,
        [Player_Ranks_Up] = static (_, _) => hasRank(),
        ["player_sees_deck"] = speaksOf,
        [Player_Toggles_Ranked_Practice] = always,
        [Player_Turns_On_Crafting] = always,
        [Player_Views_Card] = speaksOf,
        ["none"] = never,
        [Tutorial_Skip_Button_Becomes_Visible] = always,
        [Player_Enters_Landing] = always,
    };

    private readonly List<TipData> waiting = [];
    private readonly HashSet<TipID> active = [];
    private readonly List<(string Event, DataComposition? Data)> raised = [];

    /// <summary>All tips, also those that the player doesn't want to see again.</summary>
    public IReadOnlyList<TipData> TipDataCollection { get; private set; } = [];

    /// <summary>Those that explain the cards in a match. They don't come by themselves.</summary>
    public IReadOnlyList<TipData> CardTips { get; private set; } = [];

    /// <summary>Does nothing in a scene that is opened alone.</summary>
    /// <param name="tipEvent">What the player does.</param>
    /// <param name="data">With what; null if that makes no difference.</param>
    public static void RaiseIfAny(string tipEvent, DataComposition? data = null)
    {
        if (Finder.TryFind(out TipProvider? tips))
        {
            tips.Raise(tipEvent, data);
        }
    }

    /// <inheritdoc cref="RaiseIfAny"/>
    public void Raise(string tipEvent, DataComposition? data = null) => raised.Add((tipEvent, data));

    /// <summary>The player has done what the tips of a moment speak of. They don't come again.</summary>
    /// <param name="tipEvent">The moment.</param>
    public static void UnderstoodIfAny(string tipEvent)
    {
        if (Finder.TryFind(out TipProvider? tips))
        {
            tips.waiting.FindAll(tip => tip.EventName == tipEvent).ForEach(tip => tips.Dismiss(tip, doNotShowAgain: true));
        }
    }

    /// <summary>Whether the player has yet to read it. The board asks for each card in each frame, and a lambda would take memory each time.</summary>
    public bool IsNews(TipData tip)
    {
        foreach (var one in waiting)
        {
            if (one.ID == tip.ID)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The player has read a tip. It doesn't come again in this session.</summary>
    public void Dismiss(TipData tip, bool doNotShowAgain)
    {
        active.Remove(tip.ID);
        waiting.RemoveAll(one => one.ID == tip.ID);

        if (doNotShowAgain)
        {
            session.Write(new DismissHelpTips { Ids = [tip.ID] });
        }
    }

    /// <summary>It doesn't show any more, though the player hasn't read it. So it can come again.</summary>
    public void Withdraw(TipData tip) => active.Remove(tip.ID);

    /// <summary>The player wants to see all tips again.</summary>
    public void ClearDismissed()
    {
        session.Write(new ClearAllDismissedHelpTips());
        StartTask(askAgain());
    }

    protected override void ask() => session.Write(new RequestHelpTips());

    protected override void take(RequestedHelpTips answer)
    {
        TipDataCollection = [.. answer.Tips.Where(static tip => tip.ID is not null).Select(static tip => new TipData(tip))];
        CardTips = [.. TipDataCollection.Where(static tip => tip.EventName == Player_MoZes_Card)];
        waiting.Clear();
        waiting.AddRange(TipDataCollection.Where(tip => !answer.DismissedTips.Contains(tip.ID)));

        foreach (var tip in waiting.Where(static tip => !resolvers.ContainsKey(tip.EventName)))
        {
            Log.Error($"No ITipResolver defined for event {tip.EventName}");
        }
    }

    protected override void forget()
    {
        TipDataCollection = CardTips = [];
        waiting.Clear();
        active.Clear();
        raised.Clear();
    }

    protected override void OnFrame()
    {
        if (raised.Count == 0)
        {
            return;
        }

        if (Finder.TryFind(out ITipDisplay? display))
        {
            // All are found first: one that nobody can show counts as read at once, and then no longer waits.
            foreach (var tip in waiting.FindAll(isDue))
            {
                active.Add(tip.ID);
                display.Pop(tip);
            }
        }

        raised.Clear();
    }

    private IEnumerator askAgain()
    {
        // Servers that are many take a moment until all of them know.
        yield return Pause.UnscaledSeconds(timeToForget);

        if (Initialized)
        {
            reload();
        }
    }

    private static bool always(TipData tip, DataComposition? data) => true;

    private static bool never(TipData tip, DataComposition? data) => false;

    private static bool speaksOf(TipData tip, DataComposition? data) =>
        tip.IsForThisScene && subjectOf(data) is { } subject && (!tip.HasPredicate || tip.AssertPredicate(subject));

    /// <summary>Cards are their attributes, and decks have some.</summary>
    private static IHasAttributes? subjectOf(DataComposition? data) =>
        data?.TryGetOne<IHasAttributes>() ?? (ReadOnlyAttributes?)data?.TryGetOne<DeckComponent>();

    private static bool hasRank() => Finder.TryFind(out LeagueProvider? leagues) && leagues.Initialized
        && Enum.GetValues<VantrelLeagues>().Any(league => leagues.GetCurrentTier(league) is { League: >= League.Bronze and <= League.Master });

    private bool isDue(TipData tip) => !active.Contains(tip.ID) && resolvers.TryGetValue(tip.EventName, out var isMet)
        && raised.Exists(one => one.Event == tip.EventName && isMet(tip, one.Data));
}

/// <summary>Shows tips to the player.</summary>
public interface ITipDisplay
{
    bool IsDisplaying { get; }

    /// <summary>Shows it where it belongs.</summary>
    void Pop(TipData tip);

    /// <summary>Shows it as a prompt.</summary>
    void Open(TipData tip);

    /// <summary>The player has read it.</summary>
    void Dismiss(TipData tip);
}
