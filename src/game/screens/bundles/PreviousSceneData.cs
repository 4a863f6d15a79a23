namespace vantrel.bundles;

/// <summary>What brings the player back from the download screen.</summary>
public sealed class PreviousSceneData(Command returnCommand) : DataComponent
{
    public Command ReturnCommand { get; } = returnCommand;
}
