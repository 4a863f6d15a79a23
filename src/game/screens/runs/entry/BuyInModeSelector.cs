/*
 * Waits for the shared buy-in mode to become its own, then resumes the player's run or shows the
 * prompt for a new one. SetBuyIn only sets the mode on BuyInProvider; dirtyUpdate notices it and
 * starts enter. Each way out of enter sets the mode back to None if the provider is still there,
 * so the same mode can be asked for again.
 */
using System.Collections;
using vantrel.landing;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.util;

namespace vantrel.runs.entry;

/// <summary>Leads into a way to play when the player asks for it: on with their run if they have one, otherwise to all that they want to know before.</summary>
public sealed class BuyInModeSelector : VersionedSubscriber<BuyInData>
{
    [Authored]
    private BuyInData.Mode mode = BuyInData.Mode.Campaign;

    [Authored]
    private VantrelModalScope promptScope = VantrelModalScope.Scene;

    /// <summary>
    /// False if the multiplayer check failed, true once the prompt has closed, even if the player
    /// began nothing. Resuming a run or meeting a closed mode invokes nothing.
    /// </summary>
    [Authored("onResult")]
    public SceneEvent<bool> OnResult { get; } = new();

    /// <summary>For a button.</summary>
    public void SetBuyIn() => Finder.FindOrThrow<BuyInProvider>().SetMode(mode);

    protected override void dirtyUpdate()
    {
        if (Model!.BuyInMode == mode)
        {
            StartTask(enter());
        }
    }

    private IEnumerator enter()
    {
        var (gameMode, provider) = (BuyInData.TranslateToGameMode(mode), Finder.FindOrThrow<BuyInProvider>());

        // Any state but Initial counts as a run, Complete included, so a finished run is led back
        // to instead of being sold anew.
        if (GameModeProvider.Find().GetStateForMode(gameMode) is { State: not EventState.EventStatus.Initial } run)
        {
            provider.SetMode(BuyInData.Mode.None);

            if (CommonCommandsUtil.GenerateCommandForLaunchingGameMode(gameMode, run) is { } launch)
            {
                CommandUtil.Execute(launch);
            }

            yield break;
        }

        // Players can come back for it from the store, for example.
        if (ScreenFeature.IsClosed(gameMode))
        {
            provider.SetMode(BuyInData.Mode.None);
            CommandUtil.Execute(ScreenFeature.TellClosed());
            yield break;
        }

        if (gameMode.IsPVP())
        {
            // Its Status is read only after the yield, when the check has run.
            var check = new PreMultiplayerModeValidations();
            yield return check;

            if (check.Status.Failed)
            {
                Log.Warning($"Failed pre-multiplayer check: {check.Status}");
                provider.SetMode(BuyInData.Mode.None);
                OnResult.Invoke(false);
                yield break;
            }
        }

        var prompt = new BuyInPrompt(mode, BuyInProvider.GetDataComposition(mode));
        yield return new DisplayVantrelPrompt(promptScope, prompt, new VantrelPromptDisplayData(showModalBG: true, syncInputLayerToScope: true));

        // The provider may have gone while the prompt was open.
        if (provider.Exists())
        {
            provider.SetMode(BuyInData.Mode.None);
        }

        // Set by BuyInPromptBehaviour.GoOnWith; null if the player merely dismissed the prompt.
        if (prompt.RunOnDismiss is { } next)
        {
            CommandUtil.Execute(next);
        }

        OnResult.Invoke(true);
    }
}
