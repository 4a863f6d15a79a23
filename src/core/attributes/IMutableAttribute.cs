namespace vrk.core.attributes;

/// <summary>What attribute sets may change. They leave other attributes alone.</summary>
public interface IMutableAttribute
{
    /// <summary>Takes over the three values of an attribute of the same type, and ignores one of another type.</summary>
    void Set(BaseAttribute other);

    /// <summary>Drops all three values.</summary>
    void Clear();
}
