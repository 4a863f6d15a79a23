namespace vrk.core.json;

/// <summary>Lets a property travel in JSON, under this name. Properties without it are neither written nor read.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class JsonNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
