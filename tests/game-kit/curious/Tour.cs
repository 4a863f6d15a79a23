using System.Text.RegularExpressions;
using vantrel.collection;
using vantrel.navigation;
using vantrel.tournaments.live;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>
/// What somebody finds who looks at all the large screens, one after the other. Whoever closes the game and opens it again must find the same:
/// what differs has gone stale, or was never stored.
/// </summary>
internal static partial class Tour
{
    /// <summary>The place of the player's decks among them.</summary>
    public const int Decks = 2;

    private static readonly (VtrScenes Screen, string? Context)[] screens =
    [
        (VtrScenes.Collection, null), (VtrScenes.Store, null), (VtrScenes.DeckBuilderDeckSelect, null),
        (VtrScenes.CampaignSelect, null), (VtrScenes.PlayChapterBattle, null), (VtrScenes.Puzzles, null), (VtrScenes.Profile, "Me"),
        (VtrScenes.Landing, null),
    ];

    /// <returns>What can be read, and which controls are grey, by screen.</returns>
    public static Dictionary<VtrScenes, List<string>> Around(HeadlessGame game)
    {
        var found = new Dictionary<VtrScenes, List<string>>();

        for (var i = 0; i < screens.Length; i++)
        {
            GoTo(game, i);
            var (texts, grey) = At(game);
            found[screens[i].Screen] = [.. texts, .. grey];
        }

        return found;
    }

    /// <summary>Leads the player straight to one of them, as links elsewhere do, until all is there.</summary>
    public static void GoTo(HeadlessGame game, int which)
    {
        var (screen, context) = screens[which % screens.Length];

        if (VtrScenesUtil.GetCurrentVtrScene() != screen)
        {
            CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen, context));

            // A match that begins by itself takes them along.
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen) || VtrScenesUtil.IsStayingAt(VtrScenes.Playmat), HeadlessGame.FrameTime / 2);
        }

        if (screen == VtrScenes.Collection)
        {
            // What is read in the background takes real time.
            game.WaitForThreads(static () => Finder.FindOrThrow<CardIndex>().IsReady || !VtrScenesUtil.IsStayingAt(VtrScenes.Collection));
        }

        game.RunFrames(60);
        game.Settle();
    }

    /// <returns>What can be read now, and which controls are grey.</returns>
    public static (List<string> Texts, List<string> Grey) At(HeadlessGame game) =>
    (
        [
            .. game.All<Text>().Where(static text => text.ActiveAndEnabled && text.Tint.A > 0 && text.Value.Length > 0)
                .Select(static text => $"{text.Object.Path} \"{text.Value}\"").Where(static line => !passing().IsMatch(line)),
        ],
        [
            .. Selectable.All.Where(static control => control.IsPresent && !control.IsInteractable() && !isClosedByCup(control))
                .Select(static control => $"{control.Object.Path} is grey").Where(static line => !passing().IsMatch(line)).Order(StringComparer.Ordinal),
        ]);

    /// <summary>What stands only in the first list.</summary>
    public static List<string> Without(List<string> some, List<string> others)
    {
        var left = new List<string>(some);
        others.ForEach(one => left.Remove(one));
        return left;
    }

    /// <summary>Whether it opens or closes with the time: the game's clock runs ahead of the server's, until the game is opened anew.</summary>
    private static bool isClosedByCup(Selectable control) =>
        control.Object.TryGetComponent(out CupCallValidator? cup) && cup.enabled && !cup.Validate;

    /// <summary>
    /// What changes by itself or by being seen, is another matter each time, or was only open, such as a chat. The game's clock runs ahead of the
    /// server's, and cups begin and close by it.
    /// </summary>
    [GeneratedRegex(@"^Diagnostics|^Line/|Status/Time|Friends/([Mm]essages|Short)|^Prompts|^Notices/|/Places/Tournaments/|^Tooltip|^ScreenZoom|/KeySign/|\d (h|min|s)\b|/pager|/(Story/new|New)/")]
    private static partial Regex passing();
}
