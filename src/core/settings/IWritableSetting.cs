namespace vrk.core.settings;

/// <summary>A setting that can be changed for good.</summary>
public interface IWritableSetting : ISetting
{
    /// <param name="value">Of the setting's type, or it is a cast error.</param>
    ISaveSettingRequest Set(object? value);

    /// <summary>Returns to the default.</summary>
    ISaveSettingRequest Delete();
}

/// <inheritdoc/>
public interface IWritableSetting<T> : ISetting<T>, IWritableSetting
{
    ISaveSettingRequest Set(T value);

    ISaveSettingRequest IWritableSetting.Set(object? value) => Set((T)value!);
}
