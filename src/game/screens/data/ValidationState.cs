/*
 * Holds one flag and marks itself dirty on each set, even if the value stays the same.
 */
namespace vantrel.data;

/// <summary>Whether what a data object holds is in order.</summary>
public class ValidationState : VersionedDataComponent
{
    private bool validated;

    public ValidationState()
        : this(false)
    {
    }

    public ValidationState(bool validated)
    {
        // Sets the field because the property is virtual, and an override would run before its own
        // constructor body.
        this.validated = validated;
        markDirty();
    }

    public virtual bool Validated
    {
        get => validated;
        set
        {
            validated = value;
            markDirty();
        }
    }
}
