using vantrel.data;
using vantrel.tournaments.data;
using vantrel.tournaments.entry;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>Tells the player that the others of a tournament have begun to pick their cards.</summary>
public sealed class SynchronousDraftPrompt(TournamentID tournament)
    : CallPrompt(describe(tournament), new EnterV2Tournament(tournament, delayCurrentEntrySet: true))
{
    private const string SYNC_DRAFT_DIALOG_MESSAGE = "synchronousgame.draft.alert.header";

    private static DataComposition describe(TournamentID tournament) => new(
        new BasicDescription(L.LT(SYNC_DRAFT_DIALOG_MESSAGE, VantrelTournamentUtil.GetDescriptionData(tournament)?.Main.Title ?? "")));
}

/// <summary>For the buttons with which the player goes to pick their cards, or not yet.</summary>
public sealed class SynchronousDraftPromptBehavior : PromptBehaviour<SynchronousDraftPrompt>
{
    public void Event_GoToDraft() => Prompt!.Accept();

    public void Event_Dismiss() => Prompt!.Resolved = true;
}
