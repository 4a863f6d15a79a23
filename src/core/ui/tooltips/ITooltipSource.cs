using vrk.core.ui.space;

namespace vrk.core.ui.tooltips;

/// <summary>Gives a thing its tooltip. Its version rises when there is something else to show.</summary>
public interface ITooltipSource : IVersionedModel, IGameObject
{
    /// <summary>What is to be shown; null for nothing. Areas show what is of their kind.</summary>
    object? Data { get; }

    /// <summary>The tooltip lies beside this.</summary>
    MonoBounds Bounds { get; }

    bool isActiveAndEnabled => ((Component)this).ActiveAndEnabled;
}
