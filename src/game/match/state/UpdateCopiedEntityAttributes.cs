namespace vantrel.match.state;

/// <summary>Keeps the copy whose data its object shows like the original.</summary>
public sealed class UpdateCopiedEntityAttributes : VersionedSubscriber<CopiedAttributeData>
{
    protected override void dirtyUpdate() => Model!.UpdateChangedAttributes();
}
