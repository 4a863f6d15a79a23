namespace vrk.core.ui.tooltips;

/// <summary>Knows what the player has come to. Its version rises in each frame in which there is something, since that grows older.</summary>
public interface ITooltipPressProcessor : IVersionedModel
{
    /// <summary>How long the player has been there, in seconds.</summary>
    float TooltipAge { get; }

    /// <summary>Whether they came with a finger, keys or a gamepad.</summary>
    bool TooltipIsTouch { get; }

    ITooltipSource? CurrentTooltip { get; }
}
