using vantrel.prompts;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.dialog;

/// <summary>Opens the dialog with the prizes and the standings of the tournament around it.</summary>
public abstract class ShowTournamentModalsDialog : Subscriber
{
    /// <summary>Which page comes first.</summary>
    protected abstract EventModalSetupData.SetupState StartingState { get; }

    public void Event_OnClick()
    {
        var tournament = Data!.Clone();
        tournament.Add(new EventModalSetupData(StartingState));

        // One tournament can have a dialog of its own.
        var tags = new[] { "TournamentModalsDialog", VantrelTournamentUtil.GetInternalTournamentName(tournament.GetOne<IDComponent<TournamentID>>().ID) };
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new PrefabDialogPrompt(tags, tournament)));
    }
}

public sealed class ShowPrizesButton : ShowTournamentModalsDialog
{
    protected override EventModalSetupData.SetupState StartingState => EventModalSetupData.SetupState.Prizes;
}

public sealed class ShowLeaderboardButton : ShowTournamentModalsDialog
{
    protected override EventModalSetupData.SetupState StartingState => EventModalSetupData.SetupState.Leaderboard;
}
