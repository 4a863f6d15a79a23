/*
 * Checks where settings get their values: built-in defaults, the configuration file, the device's
 * language and the stored preferences. Prefs.Instance is shared, and Prefs.Reset drops it so that
 * the next access reads what was stored. Files and machine facts therefore have to be in place
 * before a test first touches the instance.
 */
using System.Globalization;
using vantrel.preferences;

namespace vantrel.tests.preferences;

public sealed class PrefsTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Configuration_ReplacesDefaults_AndKeepsPlayersOfTestBuildsApart()
    {
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "vantrel.cfg"), "GatewayPort = 40000\nsettingNamespace = beta");

        Assert.Equal(40000, Prefs.Instance.GatewayPort);
        // A setting the file does not mention keeps its default.
        Assert.Equal("127.0.0.1", Prefs.Instance.GatewayHostname);
        Prefs.Instance.RememberedUser.Set("ann");
        // The namespace becomes part of the key, so "beta" players do not share a remembered user
        // with others.
        Assert.Equal("ann", game.Engine.Preferences.GetString("rememberedUser.beta"));
    }

    [Fact]
    public void Reset_ForgetsWhatWasNotSaved()
    {
        Prefs.Instance.MessageOfTheDayOpeningFrequency.Set(12);
        Prefs.Instance.MessageOfTheDayOpeningFrequency.SetWithoutSave(6);

        // The 6 lived only in memory and goes with the instance; the 12 was saved and comes back.
        Prefs.Reset();

        Assert.Equal(12, Prefs.Instance.MessageOfTheDayOpeningFrequency);
    }

    /// <summary>Whoever gets hold of the preferences must not get the password with them.</summary>
    [Fact]
    public void RememberedPassword_CannotBeRead_OnAnotherInstallation()
    {
        game.ExpectsErrors = true;
        Prefs.Instance.RememberedPassword.Set("secret");
        // Without this the password would come from memory, and the check would say nothing about
        // what was stored.
        Prefs.Reset();
        Assert.Equal("secret", Prefs.Instance.RememberedPassword);
        var secret = Path.Combine(game.Host.DataFolder, "secret.txt");

        // Windows has no such file modes, and asking for them there throws.
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(secret));
        }

        // Plays the other installation: the stored preference is still there, but not the file
        // needed to read it. The password then comes back empty instead of failing.
        File.Delete(secret);
        Prefs.Reset();
        Assert.Equal("", Prefs.Instance.RememberedPassword);
    }

    /// <summary>
    /// The language decides and not the region, so fr-CA gives fr_FR; a language that is not
    /// offered gives en_US.
    /// </summary>
    [Theory]
    [InlineData("fr-CA", TextLocalization.Locale.fr_FR)]
    [InlineData("ja-JP", TextLocalization.Locale.en_US)]
    public void Game_BeginsInTheDevicesLanguage_IfThatCanBeChosen(string system, TextLocalization.Locale expected)
    {
        game.Host.Machine.Facts = game.Host.Machine.Facts with { Culture = CultureInfo.GetCultureInfo(system) };

        Assert.Equal(expected, (TextLocalization.Locale)Prefs.Instance.SavedLocale);
    }

    /// <summary>Two settings under one key would overwrite each other.</summary>
    [Fact]
    public void EverySetting_HasAKeyOfItsOwn()
    {
        // Covers public fields only. Those whose value has no Key property drop out of the query
        // below.
        var definitions = typeof(Prefs).GetFields().Select(field => field.GetValue(Prefs.Instance)).ToList();
        var keys = from definition in definitions
                   let key = definition!.GetType().GetProperty("Key")?.GetValue(definition)
                   where key is not null
                   select (key is string text ? text.ToLowerInvariant() : key.ToString());

        // Guards the next check, which would pass on an empty list if the settings were no longer
        // found as fields.
        Assert.True(definitions.Count > 120);
        // Keys are compared in lower case, so two that differ only in case count as one.
        Assert.Empty(keys.GroupBy(key => key).Where(group => group.Count() > 1).Select(group => group.Key));
    }

    [Fact]
    public void SettingsWithoutAnAnswer_AreNamed()
    {
        Assert.Equal(
            "no int setting def for EmoteIndex_Hmm",
            Assert.Throws<ArgumentException>(static () => Prefs.Instance.GetIntServerSettingByKey(VantrelServerSettingKey.EmoteIndex_Hmm)).Message);
        Assert.Equal(
            "no bool setting def for IsObservable",
            Assert.Throws<ArgumentException>(static () => Prefs.Instance.GetBoolServerSettingByKey(VantrelServerSettingKey.IsObservable)).Message);
    }
}
