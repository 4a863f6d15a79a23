namespace vrk.core.obb;

/// <summary>Finds out where the content host keeps the expansion files.</summary>
public abstract class GetObbAssetUrlCommand : Command
{
    /// <summary>The folder's address, which ends with "/", once the command has completed.</summary>
    public abstract string ObbAssetUrl { get; }
}
