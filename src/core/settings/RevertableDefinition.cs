namespace vrk.core.settings;

/// <summary>A definition that can be used as if it were the setting that it names.</summary>
public abstract class RevertableDefinition : ISettingDefinition, IRevertableSetting
{
    public ulong Version => get().Version;

    public ISaveSettingRequest Save() => get().Save();

    public void Revert() => get().Revert();

    public ISaveSettingRequest Delete() => get().Delete();

    public void DeleteWithoutSave() => get().DeleteWithoutSave();

    ISetting ISettingDefinition.Get() => get();

    object? ISetting.Get() => get().Get();

    ISaveSettingRequest IWritableSetting.Set(object? value) => get().Set(value);

    void IRevertableSetting.SetWithoutSave(object? value) => get().SetWithoutSave(value);

    protected abstract IRevertableSetting get();
}
