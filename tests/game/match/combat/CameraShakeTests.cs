/*
 * Measures how far the main camera sways after each kind of blow, in a headless game opened anew
 * for each test. Every blow goes through swing, which runs it, steps the frames, keeps the widest
 * sway and insists that the camera is back at zero, so the next blow starts from rest. The tests
 * weigh these peaks against one another, or against zero when the preference is off.
 */
using vantrel.match.combat;
using vantrel.preferences;
using vrk.engine.drawing;

namespace vantrel.match.tests.combat;

public sealed class CameraShakeTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly CameraShakeAnim shake;

    public CameraShakeTests()
    {
        game.Open("test/Board");
        game.RunFrames(3);
        shake = game.Find<CameraShakeAnim>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>No blow interrupts another, but the end of the match does.</summary>
    [Fact]
    public void Camera_ShakesHarder_TheHeavierTheBlow_AndComesToRest()
    {
        var touched = swing(() => shake.PerformNonAvatarEntityDamagedShake(9));
        var light = swing(() => shake.PerformAvatarDamagedShake(4));
        var heavy = swing(() => shake.PerformAvatarDamagedShake(5));
        var crushing = swing(() => shake.PerformAvatarDamagedShake(8));
        Assert.True(0 < touched && touched < light && light < heavy && heavy < crushing, $"{touched}, {light}, {heavy}, {crushing}");

        // The first shake is one frame old when the blow of 8 arrives. Had the 8 taken over, the
        // peak would match that of crushing, so a peak below light shows it was ignored.
        var second = swing(() =>
        {
            shake.PerformNonAvatarEntityDamagedShake(1);
            game.RunFrame();
            shake.PerformAvatarDamagedShake(8);
        });
        Assert.True(second < light);

        Assert.True(swing(() =>
        {
            shake.PerformNonAvatarEntityDamagedShake(1);
            game.RunFrame();
            shake.AvatarDeath();
        }) > heavy);
    }

    [Fact]
    public void Camera_StaysStill_IfThePlayerWantsIt()
    {
        var strengths = new List<int>();
        shake.CameraShakeStarted += strengths.Add;
        Prefs.Instance.EnableScreenShake.SetWithoutSave(false);
        Assert.Equal(0, swing(() => shake.PerformAvatarDamagedShake(8)));
        Assert.Equal(0, swing(() => shake.PerformGenericShake(3)));
        // The event still reports 8 and then 3, since the preference stills only the camera and
        // not those who listen.
        Assert.Equal([8, 3], strengths);

        // Nor does it catch up later.
        Prefs.Instance.EnableScreenShake.SetWithoutSave(true);
        Assert.Equal(0, swing(static () => { }));
    }

    /// <summary>How far the camera turns at most.</summary>
    private float swing(Action blow)
    {
        var camera = Camera.Main!;
        blow();
        var widest = 0f;

        // A shake that outlasts these sixty frames fails the assertion below.
        for (var i = 0; i < 60; i++)
        {
            game.RunFrame();
            widest = Math.Max(widest, Math.Abs(camera.Sway.Y));
        }

        Assert.Equal(Vector2.Zero, camera.Sway);
        return widest;
    }
}
