using vrk.core.settings;

namespace vrk.core.zarnServer.socket;

/// <summary>Decides what a connection writes to the log besides its failures, so that developers can follow the conversation.</summary>
/// <param name="configSetting">Whether to log the names of the messages that come and go.</param>
public sealed class ZarnSocketLogConfiguration(ISetting<bool>? configSetting = null)
{
    public enum LogType
    {
        /// <summary>Worth knowing in any case.</summary>
        None = 0,

        /// <summary>A message goes to the server.</summary>
        Serialize = 1,

        /// <summary>A message has come.</summary>
        Deserialize = 2,
    }

    public bool ShouldLog(LogType type) => type == LogType.None || (configSetting is not null && configSetting.Get());

    /// <summary>Names a message, and never says what is in it.</summary>
    public void Log(LogType type, object message)
    {
        if (ShouldLog(type))
        {
            var name = message is IReadOnlyDictionary<string, object?> envelope ? envelope.GetValueOrDefault("name") : message.GetType().Name;
            engine.Log.Info($"{type} {name}");
        }
    }
}
