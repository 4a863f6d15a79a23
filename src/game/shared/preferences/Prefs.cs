using System.Runtime.CompilerServices;
using vantrel.localization;
using vrk.core.settings.config;
using vrk.core.settings.prefs;
using vrk.core.settings.serverSettings;
using vrk.engine.content;
using ServerKey = vantrel.preferences.VantrelServerSettingKey;

namespace vantrel.preferences;

/// <summary>
/// The one table of all settings of the game: <c>Prefs.Instance.EnableScreenShake</c>. Where a setting is kept, and whose it
/// is, shows in its type alone.
/// </summary>
public sealed partial class Prefs : IServerSettingQuerySource<bool>, IServerSettingQuerySource<int>, IServerSettingQuerySource<float>
{
    private static readonly PerGame<StrongBox<Prefs?>> current = new(static () => new());

    private readonly OrderedDictionary<ServerKey, IntServerSettingDefinition> hotkeyPrefs = new()
    {
        [ServerKey.Hotkey_AttackWithAll] = server(ServerKey.Hotkey_AttackWithAll, (int)Key.A),
        [ServerKey.Hotkey_NextAction] = server(ServerKey.Hotkey_NextAction, (int)Key.Space),
        [ServerKey.Hotkey_Replay] = server(ServerKey.Hotkey_Replay, (int)Key.R),
    };

    public static Prefs Instance => current.Value.Value ??= make();

    /// <summary>What can be done with keys, as numbers of <see cref="Key"/>.</summary>
    public IReadOnlyDictionary<ServerKey, IntServerSettingDefinition> HotkeyPrefs => hotkeyPrefs;

    public IntServerSettingDefinition Hotkey_AttackWithAll => hotkeyPrefs[ServerKey.Hotkey_AttackWithAll];

    public IntServerSettingDefinition Hotkey_NextAction => hotkeyPrefs[ServerKey.Hotkey_NextAction];

    public IntServerSettingDefinition Hotkey_Replay => hotkeyPrefs[ServerKey.Hotkey_Replay];

    /// <summary>Whether this is the edition of one region.</summary>
    public bool IsOSLBuild => LanguageSet.Get().Get() == nameof(LanguageSetOption.RU);

    /// <summary>Forgets the table with all that it has read and that was not saved. The next one is made when it is needed.</summary>
    public static void Reset() => current.Value.Value = null;

    public bool IsLocaleSupported(TextLocalization.Locale locale) =>
        IsOSLBuild ? locale == TextLocalization.Locale.ru_RU : LocaleProvider.IsSupported(locale);

    public TextLocalization.Locale GetDefaultLocale() => IsOSLBuild ? TextLocalization.Locale.ru_RU : LocaleProvider.DEFAULT_LOCALE;

    /// <summary>The setting with a key, for components that content files give a key. Not all can be asked for.</summary>
    public ServerSetting<int> GetIntServerSettingByKey(ServerKey key) => key switch
    {
        ServerKey.ChosenPVPQueue => ChosenPVPQueue.Get(),
        ServerKey.SelectedCampaignNode => SelectedCampaignNode.Get(),
        ServerKey.EmoteIndex_WellPlayed => WellPlayedEmoteIndex.Get(),
        ServerKey.EmoteIndex_Greet => GreetEmoteIndex.Get(),
        ServerKey.EmoteIndex_Thanks => ThanksEmoteIndex.Get(),
        ServerKey.EmoteIndex_Taunt => TauntEmoteIndex.Get(),
        ServerKey.EmoteIndex_Oops => OopsEmoteIndex.Get(),
        ServerKey.EmoteIndex_Curse => CurseEmoteIndex.Get(),
        _ => hotkeyPrefs.TryGetValue(key, out var hotkey) ? hotkey.Get() : throw new ArgumentException($"no int setting def for {key}"),
    };

    /// <inheritdoc cref="GetIntServerSettingByKey"/>
    public ServerSetting<bool> GetBoolServerSettingByKey(ServerKey key) => key switch
    {
        ServerKey.SmartAutoPass => SmartAutoPass.Get(),
        ServerKey.ShouldTargetingArrowSnap => ShouldTargetingArrowSnap.Get(),
        ServerKey.MuteTickle => MuteTickle.Get(),
        ServerKey.UseDelayedPlayConfirmationForGamepad => UseDelayedConfirmationForGamepad.Get(),
        _ => throw new ArgumentException($"no bool setting def for {key}"),
    };

    ServerSetting<bool> IServerSettingQuerySource<bool>.GetServerSettingByKey(int key) => GetBoolServerSettingByKey((ServerKey)key);

    ServerSetting<int> IServerSettingQuerySource<int>.GetServerSettingByKey(int key) => GetIntServerSettingByKey((ServerKey)key);

    ServerSetting<float> IServerSettingQuerySource<float>.GetServerSettingByKey(int key) => throw new NotSupportedException();

    private static Prefs make()
    {
        // Definitions read the configuration as soon as they are made.
        var packed = Engine.Current.Resources.Load<RawFile>("vantrel.cfg");

        // The first line for a key counts: what the program was started with, then what ships with it.
        var given = string.Concat(Engine.Current.Host.Options.Select(static option => $"{option.Key} = {option.Value}\n"));
        ConfigDefinition.InitializeDefaultConfig(given + (packed.Exists() ? packed.Text : ""));
        SimpleSettings.AccountPrefFormatter = new AccountPrefFormatter();
        return new Prefs();
    }

    /// <summary>The language to begin with.</summary>
    private TextLocalization.Locale GetInitialLocale()
    {
        var system = TextLocalization.SystemLocale;
        return IsLocaleSupported(system) ? system : GetDefaultLocale();
    }
}
