using System.Globalization;
using vantrel.cards.zoom;

namespace vantrel.match.views;

/// <summary>How an item is shown enlarged while the player points at it.</summary>
public sealed class MOZConfig : DataComponent
{
    public MOZType Type { get; set; }

    public MOZPosition Position { get; set; }

    /// <summary>In seconds, beside the usual one.</summary>
    public float Delay { get; set; }

    public bool NoAnimate { get; set; }

    /// <summary>From where it is enlarged, in words that choose the template.</summary>
    public HashSet<string> SourceTags { get; } = [];

    public void Copy(MOZConfig other)
    {
        (Type, Position, Delay, NoAnimate) = (other.Type, other.Position, other.Delay, other.NoAnimate);

        // Not the set itself: the other one is emptied when it is lent to another card.
        SourceTags.Clear();
        SourceTags.UnionWith(other.SourceTags);
    }

    public override DataComponent Clone()
    {
        var clone = new MOZConfig();
        clone.Copy(this);
        return clone;
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"MOZConfig Delay = {Delay}, NoAnimate = {NoAnimate}, Type = {Type}");

    internal void Reset()
    {
        (Type, Position, Delay, NoAnimate) = (MOZType.None, MOZPosition.PreferRight, 0, false);
        SourceTags.Clear();
    }
}
