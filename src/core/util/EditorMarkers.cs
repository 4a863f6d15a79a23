namespace vrk.core.util;

// Notes for an editor of scenes about how to show a member. The game itself reads none of them.

/// <summary>An enum whose values can be combined.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;

/// <summary>A level of drawing quality.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class QualitySettingsAttribute : Attribute;

/// <summary>An enum that may be left open.</summary>
/// <param name="enumType">The enum.</param>
/// <param name="nullValueString">How "none" reads.</param>
/// <param name="nullValueInt">The number that stands for "none".</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NullableEnum(Type enumType, string nullValueString, int nullValueInt) : Attribute
{
    public Type EnumType { get; } = enumType;

    public string NullValueString { get; } = nullValueString;

    public int NullValueInt { get; } = nullValueInt;
}

/// <summary>A curve that stays within a rectangle.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LimitedCurve(float left = 0, float top = 0, float width = 1, float height = 1) : Attribute
{
    public Rect Rect { get; } = new(left, top, width, height);
}

/// <summary>A method with a button of its own.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ExposeMethodAttribute(string label = "", ExposeMethodAttribute.Flag flags = ExposeMethodAttribute.Flag.DEFAULT) : Attribute
{
    [Flags]
    public enum Flag
    {
        DEFAULT = 0,
        DisabledWhilePlaying = 1,
        DisabledInEditMode = 2,
    }

    public string Label { get; } = label;

    public Flag Flags { get; } = flags;
}

/// <summary>A property that is shown like a field.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ExposePropertyAttribute : Attribute;

/// <summary>The name of something in the content folder.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ResourcesReference : Attribute;

/// <summary>An enum that lists the layers in which requesters have their say about what is shown.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class RendererManagerLayersAttribute : Attribute;
