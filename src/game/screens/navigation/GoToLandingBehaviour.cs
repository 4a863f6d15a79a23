namespace vantrel.navigation;

/// <summary>Lets buttons lead to the home screen, if the present one may be left.</summary>
public sealed class GoToLandingBehaviour : Component
{
    public void GoToLanding() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new GoToLanding()));
}
