/*
 * Writes small content files into a folder made for the test, loads them through Content and
 * compares the typed results, or the exact mistake texts, with what the files say. Write must come
 * before the load, since it creates the file and then sets Content.Root again. The nested asset,
 * recipe and component types are named by the "type" entries in the JSON, so renaming one of them
 * or its fields also means changing the JSON strings. Good input is checked through the loaded
 * objects, bad input through the mistakes that loading or ContentCheck.Run reports.
 */
namespace Keel.Tests;

public class ContentTests : ContentTest
{
    sealed class Shark { public string name = ""; public int price; public SceneObject? template; }

    /// <summary>
    /// Merged from several files in one test: the lists are joined, the dictionary entries are
    /// united, and version comes from the one file that gives it.
    /// </summary>
    sealed class Catalogue : Asset
    {
        public List<Shark> sharks = [];
        public Dictionary<string, int> bonus = [];
        public int version;
    }

    /// <summary>
    /// Its mesh has the single point (size, size, size), so Bounds.Max.X tells which size was used.
    /// A negative size throws, and the check test expects the text of that exception as the mistake
    /// of the file.
    /// </summary>
    sealed class BlockRecipe : IRecipe<Mesh>
    {
        public float size = 1;
        public Mesh Build() => size < 0 ? throw new ArgumentException("a block needs a size")
            : new Mesh { Positions = [new Vector3(size)], Normals = [Vector3.UnitY], Triangles = [] }.Finish();
    }

    /// <summary>
    /// Gives the JSON a component with two reference fields of different types, so that a path can
    /// lead to a file of the wrong type as well as to no file.
    /// </summary>
    sealed class Holder : Component { public Mesh? mesh; public Catalogue? catalogue; }

    /// <summary>
    /// Loading a folder path merges the files in it by file name: b.json is written first, yet
    /// "reef" from a.json comes before "white". The leading slash in "/Fish" starts from the
    /// content folder, and the result is the same object that Content.Load gives. Letter case in
    /// the path makes no second copy.
    /// </summary>
    [Fact]
    public void A_folder_of_records_is_one_document()
    {
        Write("Fish.json", "{}");
        Write("records/sharks/b.json", """{ "type": "Catalogue", "sharks": [{ "name": "white" }], "bonus": { "hat": 2 } }""");
        Write("records/sharks/a.json",
            """{ "type": "Catalogue", "version": 3, "sharks": [{ "name": "reef", "price": 5, "template": "/Fish" }], "bonus": { "lure": 1 } }""");

        var catalogue = Content.Load<Catalogue>("records/Sharks")!;

        Assert.Equal(["reef", "white"], catalogue.sharks.Select(shark => shark.name));
        Assert.Equal((3, 2, 1), (catalogue.version, catalogue.bonus["hat"], catalogue.bonus["lure"]));
        Assert.Same(Content.Load<SceneObject>("Fish"), catalogue.sharks[0].template);
        Assert.Same(catalogue, Content.Load<Catalogue>("records/sharks"));
    }

    [Fact]
    public void Texts_of_several_files_come_together_and_no_key_hides_another()
    {
        Write("texts/ui.doc.json", """{ "play": "开始" }""");
        Write("texts/sea.doc.json", """{ "reef": "礁石",""" + "\n" + """ "wreck": "沉船" }""");
        Assert.Equal("沉船", Content.Load<Dictionary<string, string>>("texts")!["wreck"]);

        Write("texts/sea.doc.json", """{ "reef": "礁石",""" + "\n" + """ "play": "玩" }""");
        Assert.Equal(["content/texts/ui.doc.json:1: already given in content/texts/sea.doc.json:2"],
            MistakesOf(() => Content.Load<Dictionary<string, string>>("texts")));
    }

    /// <summary>
    /// A mesh field can name a recipe file (size 3), hold a recipe inline (size 4) or extend a file
    /// and change a value (size 5). The one that names the file shares its mesh with Content.Load,
    /// again whatever the letter case.
    /// </summary>
    [Fact]
    public void A_recipe_stands_for_what_it_builds()
    {
        Write("models/block.json", """{ "type": "BlockRecipe", "size": 3 }""");
        Write("Box.json",
            """{ "components": [{ "type": "Holder", "mesh": "models/block" }, { "type": "Holder", "mesh": { "type": "BlockRecipe", "size": 4 } }, { "type": "Holder", "mesh": { "extends": "models/block", "size": 5 } }] }""");

        var holders = Content.Load<SceneObject>("Box")!.GetAll<Holder>();

        Assert.Equal([3, 4, 5], holders.Select(holder => holder.mesh!.Bounds.Max.X));
        Assert.Same(Content.Load<Mesh>("Models/Block"), holders[0].mesh);
    }

    /// <summary>
    /// The kind of each value follows from its JSON form: a colour string, a number, a list for a
    /// vector, a boolean for a keyword. The name of the material is the path it was loaded by.
    /// </summary>
    [Fact]
    public void Materials_are_records_with_named_values()
    {
        Write("materials/silver.json", """
            { "type": "Material", "Shader": "water", "Blend": "Alpha", "Values": { "_Color": "#FF0000", "_Speed": 2, "_Size": [1, 2], "WAVES": true } }
            """);
        var silver = Content.Load<Material>("materials/silver")!;

        Assert.Equal(("materials/silver", "water", Blend.Alpha), (silver.Name, silver.Shader, silver.Blend));
        Assert.Equal((1f, 2f, 2f, true), (silver.Values.Color("_Color").R,
            silver.Values.Float("_Speed"), silver.Values.Vector("_Size").Y, silver.Values.Keyword("WAVES")));
    }

    [Theory]
    [InlineData("nothing/here")]
    [InlineData("../secret")]
    [InlineData("inner/../../secret")]
    [InlineData("/etc/hostname")]
    [InlineData("")]
    public void A_path_that_leads_nowhere_or_out_of_the_folder_gives_null(string path)
    {
        Write("secret.txt", "secret");
        Write("content/inner/text.txt", "found");
        // Moves the root one folder down, so that secret.txt exists but lies just outside, where
        // "../secret" and "inner/../../secret" would lead. This has to follow both Write calls,
        // because Write sets the root back. The last assertion shows that the moved root does
        // work, without extension or exact case.
        Content.Root += "/content";

        Assert.Null(Content.Text(path));
        Assert.Null(Content.Load<SceneObject>(path));
        Assert.Null(Content.Load<Texture>(path));
        Assert.Equal("found", Content.Text("Inner/TEXT"));
    }

    /// <summary>
    /// Done must be false right after the request, even for a tiny file, and true after one Step,
    /// so callers can rely on a request not finishing within the call.
    /// </summary>
    [Fact]
    public void A_request_answers_on_a_later_frame()
    {
        Write("icon.json", """{ "type": "Catalogue" }""");
        var request = Content.Request<Catalogue>("icon");
        Assert.False(request.Done);
        Step();
        Assert.True(request.Done);
        Assert.NotNull(request.Result);
    }

    [Fact]
    public void The_check_names_file_and_line_of_every_mistake()
    {
        Write("Good.json", """{ "components": [{ "type": "Holder", "catalogue": "data" }] }""");
        Write("data.json", """{ "type": "Catalogue", "sharks": [{ "name": "reef" },""" + "\n" + """ { "nam": "white", "price": "5" }] }""");
        Write("scenes/Sea.json", """{ "objects": [""" + "\n\n" + """ { "template": "God" }] }""");
        Write("picture.png", "no picture");
        Write("fish.modle.json", "{}");
        Write("table.doc.json", "[1,, 2]");
        Write("block.json", """{ "type": "BlockRecipe", "size": -1 }""");
        Write("Odd.json", """{ "components": [{ "type": "Holder",""" + "\n" + """ "mesh": "data", "catalogue": "dada" }] }""");

        Assert.Equal(
        [
            "content/Odd.json:2: \"data\" gives no Mesh",
            "content/Odd.json:2: there is no Catalogue \"dada\"; did you mean \"data\"?",
            "content/block.json:1: a block needs a size",
            "content/data.json:2: Shark has no field \"nam\"; did you mean \"name\"?",
            "content/data.json:2: expected a whole number, found \"5\"",
            "content/fish.modle.json:1: nothing reads files that end with \".modle.json\"",
            "content/picture.png:1: unknown image type",
            "content/scenes/Sea.json:3: there is no template \"God\"; did you mean \"Good\"?",
            "content/table.doc.json:1: broken JSON: ',' is an invalid start of a value.",
        ], Texts(ContentCheck.Run()));
    }
}
