/*
 * Checks that a volume of 1.5 is cut to 1 and that muting makes 0.7 read 0.
 */
using vrk.core.sound;

namespace vrk.core.tests.sound;

public sealed class AudioVolumeTests
{
    [Fact]
    public void Volume_StaysInItsRange()
    {
        Assert.Equal(1, new AudioVolume(1.5f, Muted: false).Volume);
        Assert.Equal(0, new AudioVolume(0.7f, Muted: true).Volume);
    }
}
