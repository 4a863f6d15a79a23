/*
 * Sorts the tournament into one of three modes when its data changes, and shows the caption of
 * that mode. A press acts on the mode stored then, and doesn't work it out again.
 */
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.list;

/// <summary>Leads on with a tournament: into it, to its prizes, or back to it. What it says shows which.</summary>
public sealed class TournamentSelectButton : Subscriber
{
    [Authored]
    private SceneObject? buyInText;

    [Authored]
    private SceneObject? continueText;

    [Authored]
    private SceneObject? claimText;

    private Command? running;

    public enum ButtonModes
    {
        BuyIn,
        Continue,
        Claim,
    }

    public ButtonModes Mode { get; private set; }

    public void Event_SelectTournament()
    {
        // Further presses do nothing until the command from the last one has completed.
        if (running is null or { Completed: true } && Data is { } tournament)
        {
            // Passes the ID only for BuyIn; Continue and Claim pass null.
            InstantiateTournamentItems.Consider(Mode == ButtonModes.BuyIn ? tournament.GetOne<IDComponent<TournamentID>>().ID : null);
            running = TournamentCommands.SelectTournamentCommand(tournament);
            CommandUtil.Execute(running);
        }
    }

    protected override void dataChanged()
    {
        // The order decides: a tournament that can be both entered and claimed from becomes
        // Continue. BuyIn is merely what remains.
        Mode = TournamentCommands.CanEnterTournamentScene(Data!) ? ButtonModes.Continue
            : TournamentCommands.CanClaimFinalRewards(Data!) ? ButtonModes.Claim
            : ButtonModes.BuyIn;
        show(buyInText, ButtonModes.BuyIn);
        show(continueText, ButtonModes.Continue);
        show(claimText, ButtonModes.Claim);
    }

    private void show(SceneObject? caption, ButtonModes mode)
    {
        if (caption.Exists())
        {
            caption.SetActive(Mode == mode);
        }
    }
}
