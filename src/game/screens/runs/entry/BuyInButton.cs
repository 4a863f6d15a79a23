/*
 * Starts a gauntlet, crucible or campaign from its prompt: the launch command is stored in the
 * prompt, which then closes, and BuyInModeSelector executes it afterwards.
 */
using vantrel.landing;

namespace vantrel.runs.entry;

/// <summary>Begins a way to play that costs nothing.</summary>
public sealed class BuyInButton : Subscriber<BuyInData>
{
    [Authored]
    private BuyInPromptBehaviour prompt = null!;

    public void BuyIn()
    {
        if (Model!.BuyInMode is not (BuyInData.Mode.Gauntlet or BuyInData.Mode.Crucible or BuyInData.Mode.Campaign))
        {
            throw new InvalidOperationException($"Not handling BuyInMode:{Model.BuyInMode}");
        }

        // Without a launch command the prompt just stays open.
        if (CommonCommandsUtil.GenerateCommandForLaunchingGameMode(Model.GameMode, GameModeProvider.Find().GetStateForMode(Model.GameMode)) is { } launch)
        {
            prompt.GoOnWith(launch);
        }
    }
}
