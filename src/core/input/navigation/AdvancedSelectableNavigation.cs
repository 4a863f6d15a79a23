using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Says more about how the selection comes to the control beside it, and leaves it.</summary>
public sealed class AdvancedSelectableNavigation : Component
{
    [Authored]
    public bool AllowSelectionWhenNoninteractable;

    /// <summary>Whether the selection never begins here, so that it comes only with a player who goes there. Tab comes here last.</summary>
    [Authored]
    public bool OnlyWhenSought;

    /// <summary>From where the next control is looked for, if not from the control's own middle.</summary>
    [Authored]
    public Transform? SourceSelectionCenter;

    [Authored]
    public DirectionalNavigationData? NavigateLeft;

    [Authored]
    public DirectionalNavigationData? NavigateRight;

    [Authored]
    public DirectionalNavigationData? NavigateUp;

    [Authored]
    public DirectionalNavigationData? NavigateDown;

    public Selectable? Selectable => GetComponent<Selectable>();

    /// <inheritdoc cref="OnlyWhenSought"/>
    public static bool IsOnlyWhenSought(Selectable control) =>
        control.Object.TryGetComponent<AdvancedSelectableNavigation>(out var navigation) && navigation.OnlyWhenSought;

    public DirectionalNavigationData? GetNavDataByDirection(MoveDirection navDirection) => navDirection switch
    {
        MoveDirection.Left => NavigateLeft,
        MoveDirection.Up => NavigateUp,
        MoveDirection.Right => NavigateRight,
        MoveDirection.Down => NavigateDown,
        _ => throw new ArgumentOutOfRangeException(nameof(navDirection)),
    };
}
