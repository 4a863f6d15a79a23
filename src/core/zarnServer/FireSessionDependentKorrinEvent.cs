namespace vrk.core.zarnServer;

/// <summary>Has a control do something else while nobody is signed in.</summary>
public sealed class FireSessionDependentKorrinEvent : Component
{
    [Authored]
    private SceneEvent loggedInEvent = new();

    [Authored]
    private SceneEvent loggedOutEvent = new();

    public void Event_FireSubEvent() => (SessionProvider.Find().Initialized ? loggedInEvent : loggedOutEvent).Invoke();
}
