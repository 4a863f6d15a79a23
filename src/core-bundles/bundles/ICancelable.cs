namespace vrk.z4bundles.bundles;

/// <summary>A request for an asset or a bundle that can be given up while it is loading.</summary>
public interface ICancelable
{
    void Cancel();
}
