namespace vantrel.bundles;

/// <summary>Whether the download screen first has to learn anew what there is. It does not by itself.</summary>
public sealed class NewManifestRequiredData(bool newManifestRequired) : DataComponent
{
    public bool NewManifestRequired { get; } = newManifestRequired;
}
