namespace vrk.core.endorsement;

/// <summary>Decides requests of one kind. It is found by this interface.</summary>
public interface IEndorser<in T>
    where T : Request
{
    /// <summary>Starts to decide. Once the task has ended, the request tells whether it was denied.</summary>
    StepTask Endorse(T request);
}
