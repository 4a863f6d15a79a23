/*
 * Holds the attributes that an object's element may carry, each null until the file gives it. Read
 * takes one attribute at a time: the switch sends it to a property of its own or, for the rest, to
 * Placement, which gathers its attributes over several calls. Has tells whether a name belongs
 * here at all.
 */
namespace vrk.engine.content;

/// <summary>The attributes that every object has. What a file did not say is null.</summary>
internal sealed class ObjectSettings
{
    /// <summary>Those that place the object, in space and on a canvas.</summary>
    public static readonly string[] Places =
        ["position", "rotation", "scale", "anchor", "at", "size", "width", "height", "pivot", "margin"];

    /// <summary>
    /// Static initializers run in the order of the text, so Places must stand above this.
    /// </summary>
    public static readonly string[] Names = ["name", "tag", "layer", "active", .. Places];

    public string? Name { get; private set; }

    public string? Tag { get; private set; }

    public int? Layer { get; private set; }

    public bool? Active { get; private set; }

    public Vector3? Position { get; private set; }

    public Quaternion? Rotation { get; private set; }

    public Vector3? Scale { get; private set; }

    public Placement? Placement { get; private set; }

    public static bool Has(string name) => Array.IndexOf(Names, name) >= 0;

    /// <returns>Null, or what is wrong with the value.</returns>
    public string? Read(string name, string text)
    {
        object? value;
        string? problem = null;

        switch (name)
        {
            case "name":
                Name = text;
                problem = text.Contains('/') || text.Length == 0 ? "A name has at least one letter and no \"/\"." : null;
                break;

            case "tag":
                Tag = text;
                break;

            case "layer":
                problem = PlainValues.Read(name, typeof(int), text, out value);
                Layer = value as int?;
                // The range is checked only if the number could be read: "40" is a whole number
                // but refused here, while "x" keeps the first message.
                problem ??= Layer is < 0 or > 31 ? "Layers are numbered from 0 to 31." : null;
                break;

            case "active":
                problem = PlainValues.Read(name, typeof(bool), text, out value);
                Active = value as bool?;
                break;

            case "position":
                problem = PlainValues.Read(name, typeof(Vector3), text, out value);
                Position = value as Vector3?;
                break;

            // So "90" is read as "0 0 90", and "0 90 0" as it stands.
            case "rotation":
                // On a canvas things turn about z only.
                problem = PlainValues.Read(name, typeof(Quaternion), text.Contains(' ') ? text : "0 0 " + text, out value);
                Rotation = value as Quaternion?;
                break;

            case "scale":
                // One number scales evenly: "2" is read as "2 2 2".
                problem = PlainValues.Read(name, typeof(Vector3), text.Contains(' ') ? text : $"{text} {text} {text}", out value);
                Scale = value as Vector3?;
                break;

            default:
                // Starts from what earlier attributes gave, or from an empty placement, so "width"
                // and "at" add up. An unknown name would be read as a height, so only names that
                // Has accepts may come here.
                problem = Placement.GetValueOrDefault().Read(name, text, out var placement);
                Placement = placement;
                break;
        }

        return problem;
    }
}
