/*
 * Asks the branches one after another for their present manifest version and lets the manager
 * compare it with what is installed. The first failure or the first newer version ends the search,
 * so Status and NewManifestAvailable belong to the branch asked last.
 */
using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles.commands;

/// <summary>Finds out whether the content host has newer content than is installed, up to the first branch where it has.</summary>
public sealed class IsNewManifestAvailable(params IReadOnlyList<string> branches) : Command, IFailable
{
    public bool NewManifestAvailable { get; private set; }

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var manager = Finder.FindOrThrow<BundleManager>();

        foreach (var branch in branches)
        {
            var isCR = BundleConfig.IsCR(branch);
            var asking = new LoadManifestVersion(BundleConfig.Of(manager, branch), isCR);

            foreach (var step in asking)
            {
                yield return step;
            }

            Status = asking.Status;
            // ManifestInfo is filled in only on success, so Success has to be tested before its
            // version is compared.
            NewManifestAvailable = asking.Success && manager.CheckManifestVersion(isCR, asking.ManifestInfo.Version);

            if (Status.Failed || NewManifestAvailable)
            {
                yield break;
            }
        }
    }
}
