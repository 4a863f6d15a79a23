namespace vantrel.login.account;

/// <summary>Has a control do something else while nobody is signed in.</summary>
public sealed class FireSessionDependentKorrinEvent : Component
{
    [Authored("loggedInEvent")]
    private SceneEvent loggedInEvent { get; } = new();

    [Authored("loggedOutEvent")]
    private SceneEvent loggedOutEvent { get; } = new();

    public void Event_FireSubEvent() => (SessionProvider.Find().Initialized ? loggedInEvent : loggedOutEvent).Invoke();
}
