using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>How many packs the player has yet to open.</summary>
public sealed class UnopenedPackCount : DataComponent, IVersionedModel
{
    private ulong cachedVersion;

    public int Count { get; private set; }

    /// <summary>Without those of whose cards this client knows nothing yet.</summary>
    public int OpenableCount { get; private set; }

    /// <summary>Moves with the collection, and until it is known which of the player's things are packs.</summary>
    public ulong Version
    {
        get
        {
            var model = Finder.TryFind<OpenPackModel>();
            var present = model.Exists() ? model.Version : 0;

            if (present != cachedVersion)
            {
                cachedVersion = present;
                (Count, OpenableCount) = (model!.OwnedPackCount, model.OpenablePackCount);
            }

            return cachedVersion;
        }
    }
}
