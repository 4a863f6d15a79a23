/*
 * Checks preference definitions of several types against the stored preferences of a headless
 * game. A definition holds a current value that can differ from the stored one until Save writes
 * it or Revert drops it, while Set does both steps at once. Many tests therefore compare the
 * definition with stored, which reads the storage directly.
 */
using vrk.core.settings;
using vrk.core.settings.prefs;
using vrk.core.video;
using vrk.engine.storage;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class PrefTests : IDisposable
{
    private readonly HeadlessGame game = new();

    private Preferences stored => game.Engine.Preferences;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Change_CanBeTriedOut_ThenSavedOrTakenBack()
    {
        stored.SetInt("sound", 3);
        var sound = IntPrefDefinition.SystemPref("sound", 5);
        var before = sound.Version;

        sound.SetWithoutSave(7);
        Assert.Equal((7, 3), (sound, stored.GetInt("sound")));
        Assert.NotEqual(before, sound.Version);

        sound.Revert();
        Assert.Equal((3, 3), (sound, stored.GetInt("sound")));

        sound.SetWithoutSave(7);
        Assert.True(sound.Save() is { Completed: true, Success: true });
        Assert.Equal(7, stored.GetInt("sound"));

        // A deletion also waits for Save: the definition already reads its default 5 while 7 is
        // still stored.
        sound.DeleteWithoutSave();
        Assert.Equal((5, 7), (sound, stored.GetInt("sound")));
        sound.Save();
        Assert.False(stored.Has("sound"));
    }

    [Fact]
    public void ChoosingTheDefault_StoresNothing_UnlessSomethingElseIsStored()
    {
        var hints = BoolPrefDefinition.SystemPref("hints", true);

        hints.Set(true);
        Assert.False(stored.Has("hints"));

        // Once false is stored, the default has to be written over it, so true is stored as 1; a
        // result of -1 would mean a missing key.
        hints.Set(false);
        hints.Set(true);
        Assert.Equal(1, stored.GetInt("hints", -1));
    }

    [Fact]
    public void StoredMember_ThatTheEnumLacks_ReadsAsTheDefault()
    {
        stored.SetInt("day", 7);
        var day = EnumPrefDefinition<DayOfWeek>.SystemPref("day", DayOfWeek.Friday);

        Assert.Equal(DayOfWeek.Friday, (DayOfWeek)day);
        day.Set(DayOfWeek.Monday);
        Assert.Equal(1, stored.GetInt("day"));
    }

    [Theory]
    [InlineData("", "user")]
    [InlineData("beta", "user.beta")]
    public void Namespace_KeepsValuesApart(string name, string key)
    {
        // The namespace is appended after a dot, and an empty one leaves the key as it is.
        var user = StringPrefDefinition.SystemPref("user", "", new RuntimeSetting<string>(name));

        user.Set("ann");

        Assert.Equal("ann", stored.GetString(key));
    }

    /// <summary>Screens and tables hold settings of all types as one.</summary>
    [Fact]
    public void Setting_CanBeUsed_WithoutKnowingItsType()
    {
        IRevertableSetting volume = FloatPrefDefinition.SystemPref("volume", 0.5f);

        volume.Set(0.25f);

        Assert.Equal(0.25f, volume.Get());
        // Through the untyped interface the type is checked only at run time, here by a cast that
        // fails for text.
        Assert.Throws<InvalidCastException>(() => volume.SetWithoutSave("loud"));
        Assert.Equal(0.25f, stored.GetFloat("volume"));
        Assert.Throws<ArgumentException>(() => FloatPrefDefinition.SystemPref("", 0));
    }

    [Fact]
    public void ValuesOfSeveralParts_AreStoredAndDeletedTogether()
    {
        var screen = new ScreenPrefsDefinition();
        Assert.Equal(new ScreenSettings(new ScreenResolution(1920, 1080), IsWindowed: false), screen);

        screen.Set(new ScreenSettings(new ScreenResolution(1280, 720), IsWindowed: true));
        Assert.Equal(
            (1280, 720, 1),
            (stored.GetInt("video.screen.resolution.x"), stored.GetInt("video.screen.resolution.y"), stored.GetInt("video.screen.windowed")));

        // One missing part makes the whole value fall back to the default: the width is 1920 again
        // although 1280 is still stored.
        stored.Delete("video.screen.windowed");
        Assert.Equal(1920, ((ScreenSettings)new ScreenPrefsDefinition()).Resolution.Width);

        screen.Delete();
        Assert.False(stored.Has("video.screen.resolution.x") || stored.Has("video.screen.resolution.y"));
    }

    [Fact]
    public void ServerTimes_AreStoredAsText()
    {
        var seen = ZarnTimePrefDefinition.SystemPref("seen", ZarnTime.MinValue);

        seen.Set(new ZarnTime(1234567890123));
        Assert.Equal("1234567890123", stored.GetString("seen"));
        Assert.Equal(new ZarnTime(1234567890123), (ZarnTime?)ZarnTimePrefDefinition.SystemPref("seen"));

        // Text that is not a number counts as no value, and the definition made below has no
        // default, so the result is null.
        stored.SetString("seen", "yesterday");
        Assert.Null((ZarnTime?)ZarnTimePrefDefinition.SystemPref("seen"));
    }

    [Fact]
    public void ArrayOfSettings_HasAKeyForEach()
    {
        // The factory gets the name with the index added, such as slot[0], and makes one
        // definition for each of the three keys.
        var slots = new ArrayPrefDefinition<IntPrefDefinition, int>(3, "slot", static key => IntPrefDefinition.SystemPref(key, 0));

        foreach (var slot in slots)
        {
            slot.Set(7);
        }

        Assert.Equal([7, 7, 7], from i in Enumerable.Range(0, 3) select stored.GetInt($"slot[{i}]"));
        slots.Delete();
        Assert.False(stored.Has("slot[0]") || stored.Has("slot[1]") || stored.Has("slot[2]"));
    }

    [Fact]
    public void OverriddenSetting_ReturnsToItsSource()
    {
        var speed = IntPrefDefinition.SystemPref("speed", 1);
        var overridable = speed.WithOverride();

        overridable.SetOverride(9);
        // The change goes to the source beneath the override and shows once the override is
        // cleared.
        speed.Set(2);
        Assert.Equal(9, overridable);

        overridable.ClearOverride();
        Assert.Equal(2, overridable);
    }
}
