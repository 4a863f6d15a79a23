namespace vrk.engine.animation;

/// <summary>
/// The calls whose moment was reached. They are made when all members are written, in the order in which they were noted,
/// also on objects that one of them deactivates; only what is destroyed gets none.
/// </summary>
internal sealed class DueCalls
{
    private readonly List<(SceneObject Owner, AnimationClip.Call? Call, Animator? Animator, StateBehaviour? Behaviour)> calls = [];

    public int Count => calls.Count;

    public void Add(SceneObject owner, AnimationClip.Call call) => calls.Add((owner, call, null, null));

    public void Add(Animator animator, StateBehaviour behaviour) => calls.Add((animator.Object, null, animator, behaviour));

    /// <summary>Makes the calls from the given one on. A call may step an animator by hand, whose calls are then made within it.</summary>
    public void Make(int first)
    {
        for (var i = first; i < calls.Count; i++)
        {
            var (owner, call, animator, behaviour) = calls[i];

            if (!owner.Exists())
            {
                continue;
            }

            if (behaviour is null)
            {
                call!.Make(owner);
            }
            else if (animator.Exists())
            {
                enter(animator, behaviour);
            }
        }

        calls.RemoveRange(first, calls.Count - first);
    }

    private static void enter(Animator animator, StateBehaviour behaviour)
    {
        try
        {
            behaviour.OnEntered(animator);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, animator);
        }
    }
}
