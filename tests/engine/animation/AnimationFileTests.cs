/*
 * Checks that animators and clips written in XML are read, tied to their objects and reported with
 * file and line when a name or value is wrong. Write and Template put the text where the game
 * finds it, and loading or copying it does the rest; messages are gathered in Faults. The first
 * test plays what it has read, the other two only load. NoteEntry is a behaviour that the XML
 * names, and it reports through the Puppet beside the animator.
 */
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.tests.content;

namespace vrk.engine.tests.animation;

public sealed class AnimationFileTests : ContentFixture
{
    [Fact]
    public void Animator_IsWrittenWithinItsTemplate_AndSharesClipsByName()
    {
        // Lies in a file of its own and is named by the state Flash, whereas the clip of Open is
        // written inside its state.
        Write("clips/flash", "<AnimationClip end='loop'><Tracks><Track path='Glow' member='Panel.tint.a' keys='0 0, 0.5 1'/></Tracks></AnimationClip>");
        // Glow comes after the animator whose tracks name it, so paths can only be resolved once
        // the whole template has been read.
        var template = Template(
            """
            <Template size='100 40'>
              <Group/>
              <Puppet/>
              <Animator>
                <Controller bools='Open, Lit = true' triggers='Flash'>
                  <States>
                    <State name='Closed' when='not Open' fade='0.25'/>
                    <State name='Open' when='Open, Lit'>
                      <Clip>
                        <Tracks>
                          <Track member='Group.Opacity' keys='0 0, 0.25 0.5'/>
                          <Track path='Glow' member='active' keys='0 false'/>
                        </Tracks>
                        <Calls><Call at='0.25' method='Note' argument='open'/></Calls>
                      </Clip>
                      <Behaviours><NoteEntry text='entered'/></Behaviours>
                    </State>
                    <State name='Flash' when='Flash' clip='clips/flash'/>
                  </States>
                </Controller>
              </Animator>
              <Object name='Glow'><Panel/></Object>
            </Template>
            """);

        var first = template.Copy(SceneObject.WithRect("canvas").Transform);
        var second = template.Copy(first.Transform.Parent);
        // Lit is on from the start, so Open alone fulfils both conditions of the state.
        first.GetComponent<Animator>()!.SetBool("Open", true);
        second.GetComponent<Animator>()!.SetTrigger("Flash");
        Game.RunFrame();
        // Half a second is past the last key and the call, both at 0.25: the opacity has reached
        // 0.5. The second copy plays Flash, which leaves its group at 1 and its Glow active.
        Game.RunFrame(0.5);

        Assert.Equal((0.5f, 1f), (first.GetComponent<Group>()!.Opacity, second.GetComponent<Group>()!.Opacity));
        Assert.Equal((false, true), (first.Transform.Find("Glow")!.Object.ActiveSelf, second.Transform.Find("Glow")!.Object.ActiveSelf));
        // Entering comes before the clip's call, and the copy that flashes adds nothing.
        Assert.Equal("entered open", Puppet.TakeCalls());
        // The copies share one controller, though each has parameters and a state of its own.
        Assert.Same(first.GetComponent<Animator>()!.Controller, second.GetComponent<Animator>()!.Controller);
    }

    [Theory]
    [InlineData("<Track member='Puppet.Valu' keys='0 0'/>", "Puppet has no member \"Valu\" that can be set. Did you mean \"Value\"?")]
    [InlineData("<Track member='Pupet.Value' keys='0 0'/>", "T has no Pupet. Did you mean \"Puppet\"?")]
    [InlineData("<Track path='Gone' member='Active' keys='0 true'/>", "There is no object \"Gone\" below T.")]
    [InlineData("<Track member='Puppet.Place' keys='0 1 2'/>", "\"0 1 2\" does not give times and values for Puppet.Place.")]
    [InlineData("<Track member='Puppet.Friend' keys='0 nobody'/>", "\"0 nobody\" does not give times and values for Puppet.Friend.")]
    [InlineData("</Tracks><Calls><Call method='Count' argument='much'/></Calls><Tracks>", "No component of T has a method Count that takes \"much\".")]
    public void WhatAClipCannotPlay_IsFoundWithItsLine(string track, string expected)
    {
        Write("T", $"<Template>\n<Puppet/>\n<ClipPlayer><Clips><AnimationClip><Tracks>{track}</Tracks></AnimationClip></Clips></ClipPlayer></Template>".Replace(
            "<Tracks></Tracks>", ""));

        // Nothing is copied or played: loading alone must find the fault.
        Game.Engine.Resources.Load<SceneObject>("T");

        // Comparing the whole list also makes sure that one mistake gives one message.
        Assert.Equal(["T.xml:3: " + expected], Faults);
    }

    [Theory]
    [InlineData("<State when='Opn'/>", "There is no parameter \"Opn\". Did you mean \"Open\"?")]
    [InlineData("<State name='Idle'><Transitions><Transition to='Idel'/></Transitions></State>", "Base Layer has no state \"Idel\". Did you mean \"Idle\"?")]
    [InlineData("<State name='Idle' follows='Part'/>", "Idle follows the parameter \"Part\", which there is not.")]
    public void NamesThatAControllerDoesNotKnow_AreFoundWithTheirLine(string state, string expected)
    {
        // All is written on one line, hence the 1 in what is expected.
        Write("C", $"<AnimatorController bools='Open'><States>{state}</States></AnimatorController>");

        Game.Engine.Resources.Load<AnimatorController>("C");

        Assert.Equal(["C.xml:1: " + expected], Faults);
    }
}

public sealed class NoteEntry : StateBehaviour
{
    /// <summary>
    /// Filled from the attribute text of the XML element.
    /// </summary>
    [Authored]
    public string Text = "";

    /// <summary>
    /// The animator's own object must have a Puppet.
    /// </summary>
    protected override void OnEntered(Animator animator) => animator.GetComponent<Puppet>()!.Note(Text);
}
