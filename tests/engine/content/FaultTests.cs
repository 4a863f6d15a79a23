/*
 * Feeds faulty content to the loader and compares the messages in the log, which name file, line
 * and, where one is near, the word that was probably meant. Tests write files through the fixture,
 * load them and read Faults, which holds the logged errors without their prefix. Besides the
 * wording they check what is left after a fault: a faulty part is skipped and the rest built,
 * while a file that can't be read as a template gives null.
 */
using System.Text.RegularExpressions;

namespace vrk.engine.tests.content;

public sealed class FaultTests : ContentFixture
{
    /// <summary>
    /// Each case is one wrong element, followed by the messages it must give, in order and with no
    /// others. An element may give two: "$widht 10" first fails to find its value in look.xml, and
    /// then, left as it is, is no size either.
    /// </summary>
    [Theory]
    [InlineData("<Row Titel='x'/>", "Row has no member \"Titel\". Did you mean \"Title\"?")]
    [InlineData("<Rwo/>", "There is no component \"Rwo\". Did you mean \"Row\"?")]
    [InlineData("<LeastRule/>", "There is no component \"LeastRule\".")]
    [InlineData("<Objct/>", "There is no component \"Objct\". Did you mean \"Object\"?")]
    [InlineData(
        "<Transform/>",
        "Every object has a transform. Place it by attributes of its element: position, rotation, scale, anchor, at, size, width, height, pivot, margin.")]
    [InlineData("<Row count='many'/>", "count takes a whole number, not \"many\".")]
    [InlineData(
        "<Object size='$widht 10'/>", "look.xml has no \"widht\". Did you mean \"width\"?",
        "size takes two lengths, such as \"120 40\" or \"50% 40\", not \"$widht 10\".")]
    [InlineData("<Row count='1.5'/>", "count takes a whole number, not \"1.5\".")]
    [InlineData("<Row secret='0,5'/>", "secret takes a number, not \"0,5\".")]
    [InlineData("<Row enabled='yes'/>", "enabled takes true or false, not \"yes\".")]
    [InlineData("<Row side='rihgt'/>", "side takes Left or Right, not \"rihgt\". Did you mean \"Right\"?")]
    [InlineData("<Row title='a' Title='b'/>", "Title is given twice.")]
    [InlineData("<Row title='a' title='b'/>", "'title' is a duplicate attribute name.")]
    [InlineData("<Row partner='@rwo'/>", "T has no id \"rwo\". Did you mean \"row\"?")]
    [InlineData("<Row partner='@empty'/>", "@empty has no Row.")]
    [InlineData("<Row partner='@row.title'/>", "\"row\" uses no template in which there could be \"title\".")]
    [InlineData("<Row partner='@used.lable'/>", "ui/Other has no id \"lable\". Did you mean \"label\"?")]
    [InlineData("<Row partner='ui/Othr'/>", "There is no template \"ui/Othr\". Did you mean \"ui/Other\"?")]
    [InlineData("<Row partner='ui/Empty'/>", "\"ui/Empty\" has no Row.")]
    [InlineData("<Row rule='5'/>", "rule takes a Rule, written as an element of its own, not \"5\".")]
    [InlineData("<Row><Rule amount='5'/></Row>", "There are several kinds of Rule. Say which: class=\"…\".")]
    [InlineData("<Row><Rules><LestRule/></Rules></Row>", "There is no Rule \"LestRule\". Did you mean \"LeastRule\"?")]
    [InlineData("<Row><Title><Item/></Title></Row>", "Title is a text. Write it as an attribute.")]
    [InlineData("<Row>text</Row>", "Row takes no text: \"text\".")]
    [InlineData("<Row onClick='row.Event_Open'/>", "\"row.Event_Open\" is no call: write \"@id.Method\" or \"@id.Method(argument)\".")]
    [InlineData("<Row onClick='@row.Event_Opne'/>", "@row.Event_Opne is no public method or property. Did you mean \"Event_Open\"?")]
    [InlineData("<Row onClick='@row.Event_Slide'/>", "Event_Slide takes a number, but the event passes on nothing.")]
    [InlineData("<Row onClick='@row.Event_Slide(fast)'/>", "Event_Slide takes a number, but gets \"fast\".")]
    [InlineData("<Object sise='1 2'/>", "An object has no attribute \"sise\". Did you mean \"size\"?")]
    [InlineData("<Object size='10'/>", "size takes two lengths, such as \"120 40\" or \"50% 40\", not \"10\".")]
    [InlineData("<Object anchor='left right'/>", "\"left right\" is no anchor: write left or right, top or bottom, center, fill, or one for each direction.")]
    [InlineData("<Object layer='32'/>", "Layers are numbered from 0 to 31.")]
    [InlineData("<Object id='row'/>", "The id \"row\" is taken by line 2.")]
    [InlineData("<Object id='a b'/>", "\"a b\" is no id: use letters, digits, \"-\" and \"_\".")]
    [InlineData("<Use/>", "Use needs the name of a template: <Use template=\"ui/Button\"/>.")]
    [InlineData("<Use template='T'/>", "The template would hold itself: T > T.")]
    [InlineData("<Use template='ui/Other' txt='a'/>", "ui/Other has no parameter \"txt\". Did you mean \"text\"?")]
    [InlineData("<Use template='ui/Other' text='a' label.cuont='1'/>", "Row has no member \"cuont\". Did you mean \"Count\"?")]
    [InlineData("<Use template='ui/Other' labl.count='1'/>", "ui/Other has no id \"labl\". Did you mean \"label\"?")]
    public void Fault_NamesLineAndRemedy(string wrong, params string[] messages)
    {
        // The surroundings that the cases refer to: a value to look up, a template with a
        // parameter and an id, and one without a Row.
        Write("look", "<Look width='100'/>");
        Write("ui/Other", "<Template><Parameters text='label.title'/><Row id='label'/></Template>");
        Write("ui/Empty", "<Template/>");
        Write("T", $"<Template>\n<Row id='row'/><Object id='empty'/><Use id='used' template='ui/Other'/>\n{wrong}\n</Template>");

        Game.Engine.Resources.Load<SceneObject>("T");

        Assert.Equal(messages.Select(message => "T.xml:3: " + message), Faults);
    }

    /// <summary>What is drawn needs a canvas around it, or a camera that looks at it.</summary>
    [Theory]
    [InlineData("<Object>\n<Panel/></Object>", 2)]
    [InlineData("<Object><Canvas/></Object>\n<Object>\n<Use template='ui/Sign'/></Object>", 4)]
    [InlineData("<Object><Canvas/><Use template='ui/Sign'/></Object>", 0)]
    [InlineData("<Use template='ui/Screen'><Object><Panel/></Object></Use>", 0)]
    [InlineData("<Object><Camera/></Object><Use template='ui/Sign'/>", 0)]
    [InlineData("<Object position='0 0 5'><Panel/></Object>", 0)]
    public void PieceThatNobodyCouldSee_IsAFault(string objects, int line)
    {
        // Sign brings a panel but no canvas, so it depends on where it is used. Screen brings the
        // canvas for what is put into it.
        Write("ui/Sign", "<Template><Object><Panel/></Object></Template>");
        Write("ui/Screen", "<Template><Canvas/></Template>");
        Write("scenes/Home", $"<Scene>\n{objects}</Scene>");

        Game.ExpectsErrors = true;
        Game.Engine.Scenes.Load("Home");
        Game.RunFrame();

        // A line of 0 stands for no fault. That holds under a canvas, with a camera in the scene,
        // and for an object that is given a position of its own. Only file and line are compared,
        // not the wording.
        Assert.Equal(line > 0 ? [$"scenes/Home.xml:{line}"] : [], Faults.Select(static fault => fault.Split(": ")[0]));
    }

    [Fact]
    public void MistypedKeyOfAText_IsAFault()
    {
        // Gives the loader the keys to compare titles with. "home.paly" looks like a key and is
        // reported, while "Play now. Or later" has a dot too but passes as plain text.
        Game.Engine.Resources.KnownTexts = new HashSet<string> { "home.play" };
        Write("T", "<Template>\n<Row title='home.play'/>\n<Row title='home.paly'/><Row title='Play now. Or later'/></Template>");

        Assert.Equal("home.play", Game.Engine.Resources.Load<Row>("T")!.Title);
        Assert.Equal(["T.xml:3: There is no text \"home.paly\". Did you mean \"home.play\"?"], Faults);
    }

    [Fact]
    public void AllFaultsAreFound_AndTheRestIsBuilt()
    {
        Write(
            "T",
            """
            <Template>
              <Row id="row" title="kept" count="x" partner="@gone" onClick="@row.Event_Open, @row.Gone"/>
              <Nonsense/>
              <Object name="child" size="1"><Row count="3"/></Object>
            </Template>
            """);

        var row = Game.Engine.Resources.Load<Row>("T")!;

        Assert.Equal(["T.xml:2", "T.xml:2", "T.xml:2", "T.xml:3", "T.xml:4"], Faults.Select(fault => fault[..7]).Order());
        // The bad count leaves the default of 0, the good title beside it is set, and the child
        // with the bad size still gets its row.
        Assert.Equal(("kept", 0, 3), (row.Title, row.Count, row.Transform.Find("child")!.GetComponent<Row>()!.Count));
        // Of the two calls in onClick only the one that exists was attached, so the event still
        // works and calls once.
        row.OnClick.Invoke();
        Assert.Equal(["open"], row.Calls);
    }

    /// <summary>
    /// The last case is no fault: a scene is a valid file, but holds nothing to load as an object,
    /// so null comes back with an empty log of errors.
    /// </summary>
    [Theory]
    [InlineData("<Template><Row></Template>", "T.xml:1: The 'Row' start tag on line 1 position 12 does not match the end tag of 'Template'.")]
    [InlineData(
        "<!DOCTYPE a [<!ENTITY b SYSTEM '/etc/passwd'>]>\n<Template><Row title='&b;'/></Template>",
        "T.xml:1: For security reasons DTD is prohibited in this XML document.*")]
    [InlineData("", "T.xml:1: Root element is missing.")]
    [InlineData("<Templat/>", "T.xml:1: A file is a Scene, a Template or a data asset, no Templat. Did you mean \"Template\"?")]
    [InlineData("<Scene/>", "")]
    public void UselessFile_GivesNothing(string text, string message)
    {
        Write("T", text);

        Assert.Null(Game.Engine.Resources.Load<SceneObject>("T"));
        // A "*" in the expected message stands for any text. Escape turns it into "\*", which is
        // then replaced by ".*", while the other characters are matched literally. An empty
        // message matches only if there are no faults.
        Assert.Matches("^" + Regex.Escape(message).Replace(@"\*", ".*") + "$", string.Join('\n', Faults));
    }

    [Fact]
    public void HostileFile_StaysWithinBounds()
    {
        // A million open elements and no end tag: the nesting limit has to stop the reading, as
        // following them by recursion could exhaust the stack.
        Write("deep", string.Concat(Enumerable.Repeat("<Template>", 1_000_000)));
        Write("t0", "<Template><Row/><Row/><Row/><Row/></Template>");

        for (var i = 1; i < 12; i++)
        {
            // Each template uses the one before it ten times, so the rows grow tenfold: 4 in t0,
            // 40,000 in t4, and 400,000 in t5, which passes the limit of 100,000. Without a limit
            // t11 would come to 400 billion.
            Write($"t{i}", $"<Template>{string.Concat(Enumerable.Repeat($"<Use template='t{i - 1}'/>", 10))}</Template>");
        }

        Assert.Null(Game.Engine.Resources.Load<SceneObject>("deep"));
        // What goes beyond the limit is left out, but the template itself still loads.
        Assert.NotNull(Game.Engine.Resources.Load<SceneObject>("t11"));
        Assert.Contains("deep.xml:1: Elements are nested more than 100 deep.", Faults);
        Assert.Contains("t5.xml:1: With t4 the file holds more than 100000 objects and components.", Faults);
    }

    [Fact]
    public void TemplatesThatHoldEachOther_AreRefused()
    {
        Write("a", "<Template><Use template='b'/></Template>");
        Write("b", "<Template><Use template='a'/></Template>");

        // Loading a leads to b, whose use of a would close the circle. That use is refused, so the
        // fault lies in b.xml, and a is still built with b in it.
        Assert.NotNull(Game.Engine.Resources.Load<SceneObject>("a"));
        Assert.Equal(["b.xml:1: The template would hold itself: a > b > a."], Faults);
    }

    [Fact]
    public void MemberThatRefusesItsValue_IsAFault_AndSoIsAConstructorThatFails()
    {
        Write("T", "<Template><Moody temper='-1'/><Broken/></Template>");

        Assert.NotNull(Game.Engine.Resources.Load<Moody>("T"));
        // Broken comes first although it is written second: components are made before their
        // members are set. The text after the colon is the message of the exception thrown.
        Assert.Equal(["T.xml:1: Broken can't be made: never", "T.xml:1: Moody does not take this Temper: too low"], Faults);
    }

    [Fact]
    public void NameOfTwoClasses_AsksForMore()
    {
        Write("T", "<Template><Twin/><one.Twin/></Template>");

        // The plain name fits two classes and is refused. "one.Twin" is enough to choose, without
        // the whole namespace.
        Assert.NotNull(Game.Engine.Resources.Load<one.Twin>("T"));
        Assert.Equal(
            ["T.xml:1: \"Twin\" may be vrk.engine.tests.content.one.Twin or vrk.engine.tests.content.two.Twin. Write more of the name."],
            Faults);
    }
}
