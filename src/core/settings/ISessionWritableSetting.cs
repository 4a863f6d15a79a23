namespace vrk.core.settings;

/// <summary>A setting that can be changed only for as long as the program runs.</summary>
public interface ISessionWritableSetting : ISetting
{
    /// <param name="value">Of the setting's type, or it is a cast error.</param>
    void SetWithoutSave(object? value);

    /// <summary>Takes the change back.</summary>
    void DeleteWithoutSave();
}

/// <inheritdoc/>
public interface ISessionWritableSetting<T> : ISetting<T>, ISessionWritableSetting
{
    void SetWithoutSave(T value);

    void ISessionWritableSetting.SetWithoutSave(object? value) => SetWithoutSave((T)value!);
}
