using System.Collections;

namespace vrk.core.commands;

/// <summary>A step-wise task on a given component, started as it is made, that can be asked for its state and stopped.</summary>
public class VRKCoroutine : ExecuteEnumerator
{
    private readonly StepTask task;

    public VRKCoroutine(Component executor, IEnumerator coroutineMethod)
        : base(coroutineMethod) => task = executor.StartTask(this);

    public bool Active => !Completed && !task.IsEnded;

    /// <summary>Gives the operation up. It never counts as completed then.</summary>
    public void Stop() => task.Stop();
}
