/*
 * Checks that templates written as XML become scene objects with the right members, and that
 * copies of them stand on their own. The tests put named templates in place with Write, build one
 * from text with Template, then read the components that come out. Row records calls and holds
 * most of the member kinds; the nested judge types add records behind interfaces, in arrays and in
 * structs, plain or nullable.
 */
using vrk.engine.drawing;

namespace vrk.engine.tests.content;

public sealed class TemplateTests : ContentFixture
{
    [Fact]
    public void File_SetsMembersOfEveryKind()
    {
        // Written first because the rows attribute below names Other, a template of its own, next
        // to two ids from the same text.
        Write("Other", "<Template><Row title='other'/></Template>");
        var row = Template(
            """
            <Template name="root" tag="rows" layer="3" position="1 2 3" rotation="0 90 0" scale="2">
              <Row id="row" title="A, b" count="-4" secret="0.5" partner="@below" face="@below" target="@below" place="@row"
                   sides="left topRight" side="right" wait="0:01:30" words="one, two" rows="@row, @below, Other" fade="linear 0 0, 2 4">
                <Rule class="LeastRule" amount="7" row="@below"/>
                <Rules>
                  <LeastRule amount="1"/>
                  <LeastRule amount="2"/>
                </Rules>
              </Row>
              <Object id="below" active="false"><Row title="below" enabled="false"/></Object>
            </Template>
            """).GetComponent<Row>()!;

        // The root carries the row itself as a component, so its first child is the object with
        // the id below. The row's attributes refer to that id before it is declared.
        var below = row.Transform.GetChild(0).GetComponent<Row>()!;
        Assert.Equal(("root", "rows", 3), (row.Name, row.Object.Tag, row.Object.Layer));
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2)), (row.Transform.LocalPosition, row.Transform.LocalScale));
        Assert.Equal(90, Rotations.ToEuler(row.Transform.LocalRotation).Y, 3f);
        // The comma in the title stays part of the text, while the same sign splits words, rows
        // and sides into several values.
        Assert.Equal(("A, b", -4, 0.5f), (row.Title, row.Count, row.Secret));
        Assert.Equal((below, below, below.Object, row.Transform), (row.Partner, row.Face, row.Target, row.Place));
        Assert.Equal((Sides.Left | Sides.TopRight, Side.Right), (row.Sides, row.Side));
        Assert.Equal(TimeSpan.FromSeconds(90), row.Wait);
        Assert.Equal(["one", "two"], row.Words);
        Assert.Equal(["A, b", "below", "other"], row.Rows.Select(one => one.Title));
        // The line runs from 0 at time 0 to 4 at time 2, so a quarter of the way along it gives 1.
        Assert.Equal(1, row.Fade!.Evaluate(0.5f));
        Assert.Equal((7, below), (row.Rule!.Amount, ((LeastRule)row.Rule).Row));
        Assert.Equal([1, 2], row.Rules.Select(rule => rule.Amount));
        Assert.Equal((false, false), (below.Enabled, below.Object.ActiveSelf));
    }

    [Fact]
    public void Calls_GoToTheCopy_WithWhatTheMethodTakes()
    {
        var template = Template(
            """
            <Template>
              <Row id="row" title="first" onClick="@row.Event_Open, @below.Event_Say(hello, you), @row.Event_Take(@below)" onSlide="@row.Event_Slide, @row.Event_Open, @below.SetActive(false), @below.Enabled(false)"/>
              <Object id="below"><Row title="below"/></Object>
            </Template>
            """).GetComponent<Row>()!;

        // Handlers are invoked on the copy alone. Were its references still bound to the template,
        // the calls would land in template.Calls, which has to stay empty.
        var copy = template.Copy();
        copy.OnClick.Invoke();
        copy.OnSlide.Invoke(0.5f);
        var below = copy.Transform.GetChild(0).GetComponent<Row>()!;

        // Event_Slide receives the 0.5 that was invoked, and Event_Open takes nothing although it
        // hangs on the same event. Listeners run in the order they are written.
        Assert.Equal(["open", "take below", "slide 0.5", "open"], copy.Calls);
        // A comma within the brackets belongs to the argument and doesn't begin another handler.
        Assert.Equal(["hello, you"], below.Calls);
        Assert.Equal((false, false), (below.Object.ActiveSelf, below.Enabled));
        Assert.Empty(template.Calls);
    }

    [Fact]
    public void UsedTemplate_TakesParameters_ChangesAndChildren()
    {
        // One parameter can feed several members: text sets the title of both label and row. The
        // children parameter names body as the place where objects nested in a Use go.
        Write(
            "ui/Button",
            """
            <Template size="200 50" tag="button">
              <Parameters text="label.title, row.title" onClick="row.onClick" children="body"/>
              <Row id="row" count="1" onClick="@row.Event_Open"/>
              <Object id="body" margin="10"><Row id="label" title="?"/></Object>
            </Template>
            """);
        // A template can build on another and change a member inside it by id, here the side of
        // the label.
        Write("ui/Blue", "<Template template='ui/Button' label.side='left'/>");
        Write(
            "ui/Panel",
            """
            <Template size="600 400">
              <Use id="ok" template="ui/Button" anchor="bottom right" at="-8 -8"/>
            </Template>
            """);

        var panel = Template(
            """
            <Template template="ui/Panel" height="300" ok.text="yes" ok.label.count="5" ok.body.active="false">
              <Row id="row" partner="@ok.label"/>
              <Use template="ui/Blue" text="no" width="100" onClick="@row.Event_Say(clicked)">
                <Object name="inside"/>
                <label.rules><LeastRule amount="6"/></label.rules>
              </Use>
            </Template>
            """);

        // The child that comes with ui/Panel stands before the one added here, so index 0 is ok
        // and index 1 is the blue button.
        var yes = panel.Transform.GetChild(0).GetComponent<Row>()!;
        var no = panel.Transform.GetChild(1).GetComponent<Row>()!;
        var yesLabel = yes.Transform.GetChild(0).GetComponent<Row>()!;
        // Only the height is overridden: 600 by 400 becomes 600 by 300. The blue button likewise
        // goes from 200 by 50 to 100 by 50.
        Assert.Equal(new Vector2(600, 300), ((RectTransform)panel.Transform).Size);
        Assert.Equal(("yes", "yes", 5, false), (yes.Title, yesLabel.Title, yesLabel.Count, yesLabel.Object.ActiveSelf));
        Assert.Equal(("no", 1, "button"), (no.Title, no.Count, no.Object.Tag));
        Assert.Same(yesLabel, panel.GetComponent<Row>()!.Partner);
        Assert.Equal(new Vector2(100, 50), ((RectTransform)no.Transform).Size);
        // A used template is named after its id, or without one after the last part of its path.
        // The nested object sits one level deeper, under body.
        Assert.Equal(("ok", "Blue", "inside"), (yes.Name, no.Name, no.Transform.GetChild(0).GetChild(0).Name));
        var noLabel = no.Transform.GetChild(0).GetComponent<Row>()!;
        Assert.Equal((Side.Left, 6), (noLabel.Side, noLabel.Rules[0].Amount));

        no.OnClick.Invoke();
        Assert.Equal(["open"], no.Calls);
        Assert.Equal(["clicked"], panel.GetComponent<Row>()!.Calls);
    }

    [Fact]
    public void SharedValues_StandForTheirNames()
    {
        // Names defined here can be written with a dollar sign in later templates, as a whole
        // value or as a part of one.
        Write("look", "<Look wide='200' gold='#E3AE4C'/>");

        var panel = Template("<Template size='$wide 50'><Panel top='$gold'/><Row title='$5, $$wide'/></Template>");

        Assert.Equal(new Vector2(200, 50), ((RectTransform)panel.Transform).Size);
        Assert.Equal(Color.Parse("#E3AE4C"), panel.GetComponent<Panel>()!.Top);
        // A dollar sign before 5 is left alone, and a doubled one stands for a single sign, so
        // $$wide is not replaced by 200.
        Assert.Equal("$5, $wide", panel.GetComponent<Row>()!.Title);
    }

    [Fact]
    public void Records_AreCopiedWhateverTheMemberIsDeclaredAs()
    {
        var judge = Template(
            """
            <Template>
              <Judge id="judge">
                <Check class="IsJudge" judge="@judge"/>
                <Checks><IsJudge judge="@judge"/></Checks>
                <Score points="3"><Judges>@judge</Judges></Score>
                <SecondScore points="4"/>
              </Judge>
            </Template>
            """).GetComponent<Judge>()!;

        // Each record that refers to the judge has to be duplicated along with it. A record shared
        // with the template would still name the old judge, or would change the template's own
        // when redirected.
        var copy = judge.Copy();

        Assert.Same(copy, ((IsJudge)copy.Check!).Judge);
        Assert.Same(copy, ((IsJudge)copy.Checks[0]).Judge);
        Assert.Equal((3, copy), (copy.Score.Points, copy.Score.Judges[0]));
        Assert.Equal(4, copy.SecondScore!.Value.Points);
        // The template's record still points to the template, so copying didn't write into it.
        Assert.Same(judge, ((IsJudge)judge.Check!).Judge);
    }

    public interface ICheck;

    public sealed class IsJudge : ICheck
    {
        [Authored]
        public Judge? Judge { get; set; }
    }

    /// <summary>
    /// As a struct it is copied by value, but the list inside is a reference, which a plain
    /// assignment would leave shared between template and copy.
    /// </summary>
    public struct Score
    {
        [Authored]
        public int Points { get; set; }

        [Authored]
        public List<Judge> Judges;
    }

    public sealed class Judge : Component
    {
        [Authored]
        public ICheck? Check;

        [Authored]
        public ICheck[] Checks = [];

        [Authored]
        public Score Score;

        [Authored]
        public Score? SecondScore;
    }
}
