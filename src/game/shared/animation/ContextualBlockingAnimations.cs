using vrk.core.pooling;

namespace vantrel.animation;

/// <summary>Says on which occasions animations are played that the game waits for, such as when a screen comes and goes.</summary>
public sealed class ContextualBlockingAnimations : Component
{
    /// <summary>By this tag their objects are found.</summary>
    public const string TAG = "ContextualBlockingAnimations";

    [Authored]
    private List<AnimationsByContext> animsByContext = [];

    public static List<ContextualBlockingAnimations> FindAllInScene()
    {
        using var tagged = PooledList<SceneObject>.Get();
        Engine.Current.Scenes.FindTagged(TAG, tagged);
        var all = new List<ContextualBlockingAnimations>();

        foreach (var place in tagged)
        {
            place.GetComponents(all);
        }

        return all;
    }

    /// <param name="contextTag">Letter case makes no difference.</param>
    public List<BlockingAnimation> GetContextualBlockingAnimations(string contextTag)
    {
        var found = new List<BlockingAnimation>();

        foreach (var entry in animsByContext)
        {
            if (entry.Animation.Exists() && entry.Context.Equals(contextTag, StringComparison.OrdinalIgnoreCase))
            {
                found.Add(entry.Animation);
            }
        }

        return found;
    }

    public sealed class AnimationsByContext
    {
        [Authored]
        public string Context = "";

        [Authored]
        public BlockingAnimation? Animation;
    }
}
