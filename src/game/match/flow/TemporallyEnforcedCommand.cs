using System.Collections;
using vrk.core.match;

namespace vantrel.match.flow;

/// <summary>
/// Changes the match as the player sees it, in its turn: after all such commands that were made before. Once made it has to be run, or
/// taken out of their queue, or the others wait for it.
/// </summary>
public abstract class TemporallyEnforcedCommand : Command
{
    private readonly TemporallyEnforcedCommandQueue queue = TemporallyEnforcedCommandQueue.Find();
    private bool isUnseen;

    /// <param name="entityQueueID">Whose changes it waits for; null to wait for those of all.</param>
    protected TemporallyEnforcedCommand(EntityID? entityQueueID = null)
    {
        EntityQueueID = entityQueueID;
        Place = new LinkedListNode<TemporallyEnforcedCommand>(this);
        Number = queue.Enqueue(this);
    }

    /// <summary>Null for one that waits for the changes of all.</summary>
    public EntityID? EntityQueueID { get; }

    /// <summary>Whether it has done what it had to.</summary>
    public bool Applied { get; private set; }

    /// <summary>Whether others wait for it.</summary>
    public bool IsQueued => Place.List is not null;

    /// <summary>Where it stands in its queue.</summary>
    internal LinkedListNode<TemporallyEnforcedCommand> Place { get; }

    /// <summary>The later it was made, the higher.</summary>
    internal long Number { get; }

    /// <summary>Nobody will show it, or not to its end. It is made in its turn all the same, without anything to see of it.</summary>
    public void MakeUnseen()
    {
        if (IsQueued && !isUnseen)
        {
            isUnseen = true;
            HidePicture();
            CommandUtil.Execute(makeUnseen());
        }
    }

    protected sealed override IEnumerator execute()
    {
        try
        {
            while (IsQueued && (isUnseen || !queue.CanExecute(this)))
            {
                yield return null;
            }

            for (var preparation = IsQueued ? preApply() : null; preparation?.MoveNextOrLog() == true;)
            {
                yield return preparation.Current;
            }

            make();
        }
        finally
        {
            MakeUnseen();
        }

        if (isUnseen)
        {
            yield break;
        }

        try
        {
            if (Applied && postApply() is { } rest)
            {
                foreach (var step in rest)
                {
                    yield return step;
                }
            }
        }
        finally
        {
            finish();
        }
    }

    /// <summary>What has to be done first, in its turn; null for nothing.</summary>
    protected virtual IEnumerator? preApply() => null;

    /// <summary>Makes the change. The next command may make its own after this call.</summary>
    protected abstract void apply();

    /// <summary>What is still to be shown of it; null for nothing.</summary>
    protected virtual IEnumerator? postApply() => null;

    /// <summary>Changes what still has to change once all has been shown, or nobody shows it any longer.</summary>
    protected virtual void complete()
    {
    }

    /// <summary>Nothing will be seen of the change.</summary>
    protected internal virtual void HidePicture()
    {
    }

    /// <summary>It will never make its change.</summary>
    protected internal virtual void OnRemoved()
    {
    }

    private IEnumerator makeUnseen()
    {
        while (queue.Exists() && IsQueued && !queue.CanExecute(this))
        {
            yield return null;
        }

        if (!queue.Exists())
        {
            yield break;
        }

        for (var preparation = IsQueued ? preApply() : null; preparation?.MoveNextOrLog() == true;)
        {
            yield return preparation.Current;
        }

        make();
        finish();
    }

    private void make()
    {
        // The match may have ended meanwhile.
        if (!IsQueued)
        {
            return;
        }

        try
        {
            apply();
            Applied = true;
        }
        finally
        {
            queue.Remove(this);
        }
    }

    private void finish()
    {
        if (Applied && queue.Exists())
        {
            complete();
        }
    }
}
