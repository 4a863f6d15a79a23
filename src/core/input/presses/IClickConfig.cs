namespace vrk.core.input.presses;

/// <summary>What counts as a click. Ways are in pixels, times in seconds.</summary>
public interface IClickConfig
{
    /// <summary>The farthest that a click may end from where it began.</summary>
    float ClickSlop { get; }

    /// <summary>A click is shorter.</summary>
    float ClickTimeout { get; }

    /// <summary>The farthest that the next click may begin from the last one to be counted with it.</summary>
    float ClickConsecutiveSlop { get; }

    /// <summary>The longest time between two clicks that are counted together.</summary>
    float ClickConsecutiveTimeout { get; }

    /// <summary>What lasts longer without moving is a long press.</summary>
    float LongPressTimeout { get; }

    /// <summary>The farthest that a long press may move.</summary>
    float LongPressSlop { get; }
}
