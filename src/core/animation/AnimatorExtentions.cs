using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Parameters of animators go by the hash of their name, see <see cref="Animator.HashOf"/>.</summary>
public static class AnimatorExtentions
{
    /// <summary>Null if the animator has no such parameter.</summary>
    public static AnimatorParameter? GetProperty(this Animator animator, int nameHash)
    {
        foreach (var parameter in animator.Parameters)
        {
            if (parameter.NameHash == nameHash)
            {
                return parameter;
            }
        }

        return null;
    }

    public static bool HasProperty(this Animator animator, int nameHash) => animator.HasParameter(nameHash);
}
