/*
 * Keeps the copy made from each template under that template as key, so that PlayEffect can refuse
 * a second one and StopEffect knows what to destroy.
 */
namespace vantrel.match.effects;

/// <summary>Lets clips play effects on their object, each once at a time.</summary>
public sealed class AnimationEffects : Component
{
    private readonly Dictionary<SceneObject, SceneObject> activeEffects = [];

    public void PlayEffect(SceneObject template)
    {
        // A copy that has ended by itself leaves its entry behind, which mustn't block a new one.
        if (activeEffects.TryGetValue(template, out var playing) && playing.Exists())
        {
            Log.Warning($"Tried to play {template.Name} twice!", this);
            return;
        }

        activeEffects[template] = template.Copy(Transform);
    }

    public void StopEffect(SceneObject template)
    {
        if (activeEffects.Remove(template, out var playing) && playing.Exists())
        {
            playing.Destroy();
        }
    }
}
