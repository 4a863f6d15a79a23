/*
 * Turns a setting into a scene event: a call to Input_FireKorrinEvent reads the setting and
 * invokes the output with what it got. The generic base holds that step, the subclasses for bool,
 * int, float and string supply the output, and a concrete class below them supplies the setting.
 * Nothing here watches the setting's version, so a change alone raises no event.
 */
namespace vrk.core.settings;

/// <summary>Passes on the value that a setting has at the moment, whenever it is asked to.</summary>
public abstract class EventForCurrentSettingsValue<T> : Component
{
    protected abstract ISetting<T> setting { get; }

    protected abstract SceneEvent<T> Output_CurrentSettingsValue { get; }

    /// <summary>
    /// Reads at the moment of the call and keeps nothing: if the setting goes from 1 to 2 to 3
    /// between two calls, the second passes on only 3.
    /// </summary>
    public void Input_FireKorrinEvent() => Output_CurrentSettingsValue.Invoke(setting.Get());
}

/// <inheritdoc/>
public abstract class EventForCurrentBoolSettingsValue : EventForCurrentSettingsValue<bool>
{
    [Authored]
    private readonly KorrinEventForBoolSettingsValue output_CurrentSettingsValue = new();

    /// <summary>
    /// Sealed, so that a concrete subclass chooses only the setting and the authored field stays
    /// the output that is invoked.
    /// </summary>
    protected sealed override SceneEvent<bool> Output_CurrentSettingsValue => output_CurrentSettingsValue;

    public sealed class KorrinEventForBoolSettingsValue : SceneEvent<bool>;
}

/// <inheritdoc/>
public abstract class EventForCurrentIntSettingsValue : EventForCurrentSettingsValue<int>
{
    [Authored]
    private readonly KorrinEventForIntSettingsValue output_CurrentSettingsValue = new();

    protected sealed override SceneEvent<int> Output_CurrentSettingsValue => output_CurrentSettingsValue;

    public sealed class KorrinEventForIntSettingsValue : SceneEvent<int>;
}

/// <inheritdoc/>
public abstract class EventForCurrentFloatSettingsValue : EventForCurrentSettingsValue<float>
{
    [Authored]
    private readonly KorrinEventForFloatSettingsValue output_CurrentSettingsValue = new();

    protected sealed override SceneEvent<float> Output_CurrentSettingsValue => output_CurrentSettingsValue;

    public sealed class KorrinEventForFloatSettingsValue : SceneEvent<float>;
}

/// <inheritdoc/>
public abstract class EventForCurrentStringSettingsValue : EventForCurrentSettingsValue<string>
{
    [Authored]
    private readonly KorrinEventForStringSettingsValue output_CurrentSettingsValue = new();

    protected sealed override SceneEvent<string> Output_CurrentSettingsValue => output_CurrentSettingsValue;

    public sealed class KorrinEventForStringSettingsValue : SceneEvent<string>;
}
