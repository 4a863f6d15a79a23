namespace vantrel.match.hud;

/// <summary>Has what is heard and seen for a moment when something begins.</summary>
public sealed class Stingers : Component
{
    [Authored("matchStinger")]
    private SceneObject MatchStinger = null!;

    public static Stingers Find() => Finder.FindOrThrow<Stingers>();

    /// <summary>It ends by itself.</summary>
    public SceneObject CreateMatchStinger() => MatchStinger.Copy(Transform);
}
