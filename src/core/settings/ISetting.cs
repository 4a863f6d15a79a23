namespace vrk.core.settings;

/// <summary>
/// A value that can be configured, wherever it is kept. The version steps when the value may have changed; reading it is
/// cheap enough for every frame.
/// </summary>
public interface ISetting : IVersionedModel
{
    object? Get();
}

/// <inheritdoc/>
public interface ISetting<out T> : ISetting
{
    new T Get();

    object? ISetting.Get() => Get();
}
