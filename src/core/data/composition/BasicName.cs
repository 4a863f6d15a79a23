namespace vrk.core.data.composition;

/// <summary>A name that is given as it is.</summary>
public sealed class BasicName(string? basicName) : NameLookup
{
    private string? basicName = basicName ?? "";

    public void SetName(string? name)
    {
        basicName = name;
        markDirty();
    }

    public override DataComponent Clone() => new BasicName(basicName);

    protected override string? name() => basicName;
}
