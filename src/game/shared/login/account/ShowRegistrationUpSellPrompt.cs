using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.campaigns;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.account;

namespace vantrel.login.account;

/// <summary>Has a guest register. Who doesn't want that, and can't put it off, is signed out.</summary>
public sealed class ShowRegistrationUpSellPrompt : Command
{
    /// <summary>Whether the player wants to do it later. Then they aren't asked at home again while the game runs.</summary>
    private static readonly PerPlayer<StrongBox<bool>> isPutOff = new(static () => new());

    public bool Registered { get; private set; }

    public bool Skipped { get; private set; }

    /// <summary>Whether the player is to be asked when they come home. The server decides who may play on as a guest.</summary>
    public static bool IsWanted()
    {
        // The session may have ended on the way home.
        return AccountProvider.Find() is { Initialized: true, Account: var account } && account.IsGuest()
            && !Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial && !isPutOff.Value.Value
            && !account.IsInABTestCohort(PromptPlayerForRegistration.Registrations, PromptPlayerForRegistration.Unasked);
    }

    protected override IEnumerator execute()
    {
        var (screen, registration) = (VtrScenesUtil.GetCurrentVtrScene(), new PromptPlayerForRegistration());
        yield return registration;
        Registered = registration.PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Submit;
        Skipped = registration.PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Skip;
        isPutOff.Value.Value |= Skipped;

        // Whoever was led into a match meanwhile has refused nothing, and is asked again at home.
        if (registration.PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Cancel && VtrScenesUtil.IsStayingAt(screen))
        {
            yield return new EndorseSceneTransition().ThenMaybe(new Logout());
        }
    }
}
