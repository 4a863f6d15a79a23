using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>A part of a <see cref="CompositeInputModule"/>, which looks for it by name beside itself. "Any" is for modules that find no other.</summary>
public interface ISearchableStrategy
{
    string StrategyName { get; }
}

/// <summary>Decides when a module becomes the current one.</summary>
public interface IModuleActivationStrategy : ISearchableStrategy
{
    bool ShouldModuleActivate(InputDetector detector);

    void Activated();

    void Deactivated();
}

/// <summary>Decides what is selected when a module becomes the current one.</summary>
public interface ISelectOnActivationStrategy : ISearchableStrategy
{
    /// <param name="lastSelection">What was selected when the player last used the module.</param>
    SceneObject? GetSelection(SceneObject? lastSelection);
}

/// <summary>Moves the selection.</summary>
public interface ISelectionNavigationStrategy : ISearchableStrategy
{
    /// <param name="detector">What the player does.</param>
    /// <param name="current">The selected control.</param>
    /// <param name="valid">The controls that can be selected now.</param>
    /// <param name="prioritized">Those of them that come first where nothing is selected yet.</param>
    /// <param name="next">What is to be selected.</param>
    /// <returns>Whether the player moved on. If the selected control has made use of the movement, it stays selected.</returns>
    bool GetSelectionNavigation(
        InputDetector detector, Selectable? current, IReadOnlyList<Selectable> valid, IReadOnlyList<Selectable>? prioritized, out Selectable? next);

    /// <summary>What the player has begun has only shown them what is selected. Nothing moves until the keys or the stick are let go.</summary>
    void WaitForRest();
}

/// <summary>Tells objects what the player does to them.</summary>
public interface IEventDispatchStrategy : ISearchableStrategy
{
    /// <returns>Whether something has answered, so that named inputs do nothing more in this frame.</returns>
    bool DispatchEvents(InputDetector detector, EventSystem eventSystem);

    /// <summary>Ends all that the objects have been told of: presses without a click, and whatever is under a pointer.</summary>
    void ExitAll();
}
