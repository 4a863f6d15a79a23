using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Tells whoever is wired to it when another player asks for a match.</summary>
public sealed class EventOnMatchRequested : Component
{
    [Authored]
    private readonly SceneEvent onMatchRequested = new();

    protected override void OnEnabled() => SessionProvider.Find().AddListener<MatchRequested>(tell);

    protected override void OnDisabled()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<MatchRequested>(tell);
        }
    }

    private void tell(MatchRequested message) => onMatchRequested.Invoke();
}
