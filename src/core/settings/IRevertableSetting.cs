namespace vrk.core.settings;

/// <summary>A setting that can be tried out: until it is saved, a change can be taken back.</summary>
public interface IRevertableSetting : IWritableSetting
{
    ISaveSettingRequest Save();

    /// <summary>Returns to what was last saved.</summary>
    void Revert();

    /// <param name="value">Of the setting's type, or it is a cast error.</param>
    void SetWithoutSave(object? value);

    void DeleteWithoutSave();
}

/// <inheritdoc/>
public interface IRevertableSetting<T> : IWritableSetting<T>, IRevertableSetting
{
    void SetWithoutSave(T value);

    void IRevertableSetting.SetWithoutSave(object? value) => SetWithoutSave((T)value!);
}
