namespace vrk.core.settings;

/// <summary>Names a setting and gives it. The setting is made when it is first needed and stays the same.</summary>
public interface ISettingDefinition
{
    ISetting Get();
}

/// <inheritdoc/>
public interface ISettingDefinition<out T> : ISettingDefinition
{
    new ISetting<T> Get();

    ISetting ISettingDefinition.Get() => Get();
}
