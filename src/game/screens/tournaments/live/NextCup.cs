using vrk.core.data;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tournaments.live;

/// <summary>Tells whoever is out of a live round when the same tournament is held again, and leads them into that.</summary>
public sealed class NextCup : Subscriber<IDComponent<TournamentID>>
{
    /// <summary>How the server refuses whoever comes too late.</summary>
    internal const string Begun = "tournament.error.begun";

    [Authored]
    private Text words = null!;

    /// <summary>There while the player can enter the next one.</summary>
    [Authored]
    private SceneObject panel = null!;

    private SessionProvider session = null!;
    private (TournamentID ID, ZarnTime Start)? next;
    private ulong version;
    private int shown;

    public void Event_Enter()
    {
        if (next is { } found && TournamentCommands.CreateTournamentPreviewDataComposition(found.ID) is { } tournament)
        {
            CommandUtil.Execute(TournamentCommands.GoTo(tournament));
        }
    }

    protected override void start() => session = SessionProvider.Find();

    protected override void update()
    {
        if (Model is null || !session.Initialized)
        {
            return;
        }

        if (version != VantrelTournamentUtil.ProvidersVersion)
        {
            (version, next, shown) = (VantrelTournamentUtil.ProvidersVersion, Find(Model.ID, VantrelTournamentUtil.GetInternalTournamentName(Model.ID)), -1);
        }

        var left = next is { } found ? Math.Max(0, (int)Math.Ceiling((found.Start - session.ServerTimeNow).TotalSeconds)) : 0;

        if (left != shown)
        {
            shown = left;
            panel.SetActive(left > 0);
            words.Value = L.LT("tournaments.live.again", NextLiveMatch.Clock(TimeSpan.FromSeconds(left)));
        }
    }

    /// <param name="again">When the tournament is held again; null if nobody knows.</param>
    internal static string SayBegun(ZarnTime? again) => again is { } start
        ? $"{L.LT(Begun)}\n{L.LT("tournaments.live.again", NextLiveMatch.Clock(start - SessionProvider.Find().ServerTimeNow))}"
        : L.LT(Begun);

    /// <param name="cup">The one that has begun. Only who is in it still knows it.</param>
    /// <param name="name">Its internal one.</param>
    /// <returns>When the same tournament is held again; null if nobody knows yet.</returns>
    internal static (TournamentID ID, ZarnTime Start)? Find(TournamentID cup, string name)
    {
        var now = SessionProvider.Find().ServerTimeNow;
        return VantrelTournamentUtil.ActiveTournaments
            .Where(id => !id.Equals(cup) && VantrelTournamentUtil.GetInternalTournamentName(id) == name)
            .Select(static id => (ID: id, VantrelTournamentTimeUtil.GetRoundToDisplay(VantrelTournamentUtil.FindDefinition(id))?.Start))
            .Where(one => one.Start > now)
            .OrderBy(static one => one.Start)
            .Select(static one => ((TournamentID, ZarnTime)?)(one.ID, one.Start!.Value))
            .FirstOrDefault();
    }
}
