namespace vrk.core.match.selection.choices;

/// <summary>A choice whose first step has only one answer, so that the player begins with the next.</summary>
public interface IIgnoreFirst
{
    bool IgnoreFirst { get; }
}
