using System.Globalization;

namespace vrk.core.settings;

/// <summary>A whole number that belongs to the player's account, within a range or one of a few values.</summary>
public class AccountSetting(int key, string name)
{
    private const int notSet = -1;

    protected int _min;
    protected int _max;
    protected int _defaultValue;
    protected int[]? _validValues;

    private int _value = notSet;

    public int Key => key;

    public string Name => name;

    public int Min => _min;

    public int Max => _max;

    /// <summary>The only values allowed; null or none for all within the range.</summary>
    public IReadOnlyList<int>? ValidValues => _validValues;

    public int DefaultValue => _defaultValue;

    /// <summary>Takes any value. For those that a player enters see <see cref="SetValue"/>.</summary>
    public int Value
    {
        get => _value == notSet ? _defaultValue : _value;
        set
        {
            if (_value != value)
            {
                _value = value;
                this.DispatchEvent(new Changed(this));
            }
        }
    }

    /// <summary>A value that is not allowed becomes the default.</summary>
    public virtual void SetValue(int newValue)
    {
        var allowed = newValue >= _min && newValue <= _max && (_validValues is not { Length: > 0 } || _validValues.Contains(newValue));
        Value = allowed ? newValue : _defaultValue;
    }

    public virtual void Reset() => Value = _defaultValue;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"AccountProperty ({Name}) value: {Value}");

    /// <summary>Raised by the setting whose value changed.</summary>
    public class Changed(AccountSetting setting) : VRKEvent
    {
        public AccountSetting Setting => setting;
    }
}
