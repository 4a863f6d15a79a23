/*
 * Holds a flag that Reveal can only turn on; the component is marked dirty on that change alone.
 */
using vrk.core.data;

namespace vantrel.cards.data;

/// <summary>Whether a card lies face up.</summary>
public sealed class RevealedComponent(bool revealed) : VersionedDataComponent
{
    public bool Revealed { get; private set; } = revealed;

    public void Reveal()
    {
        if (!Revealed)
        {
            Revealed = true;
            markDirty();
        }
    }
}
