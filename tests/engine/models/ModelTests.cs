/*
 * Checks the authored models against the rules that the game relies on. It lists and loads them
 * through Content, so a new model in a listed folder is tested without a change here. Soundness
 * covers the coarser versions too, triangle budgets go by folder, and sharks have further rules
 * about their named places and babies. Triangles and Volume do the measuring.
 */
namespace Keel.Tests;

/// <summary>Every authored model, as it is built for the game.</summary>
public class ModelTests : EngineTest
{
    /// <summary>
    /// xUnit reads this before it makes a test object, so the listing can't lean on anything set up
    /// for a single test.
    /// </summary>
    public static TheoryData<string> Models => [.. Content.List("models")];

    [Theory, MemberData(nameof(Models))]
    public void A_model_is_sound(string path)
    {
        var model = Content.Load<Mesh>(path);
        Assert.NotNull(model);
        foreach (var mesh in (Mesh[])[model, .. model.Coarser])
        {
            // One NaN or infinite coordinate makes the squared length not finite, so a single
            // check covers all three.
            Assert.All(mesh.Positions, point => Assert.True(float.IsFinite(point.LengthSquared())));
            Assert.All(mesh.Normals, normal => Assert.Equal(1, normal.Length(), 3));
            // Y is the number of a joint. Rows holds RowsEach entries per joint, so the last valid
            // number is the count of joints less one.
            Assert.All(mesh.Rig!, point => Assert.InRange(point.Y, 0, mesh.RigInfo.Rows.Length / MeshRig.RowsEach - 1));
            Assert.All(mesh.Uvs!, uv => Assert.True(uv.X is >= 0 and <= 1 && uv.Y is >= 0 and <= 1));
            Assert.True(Volume(mesh) > -0.001f, "its faces look inwards");
        }
    }

    /// <summary>Triangles are the budget of the whole picture.</summary>
    [Theory]
    [InlineData("models/sharks", 1700)]   // few at a time, with a full mouth and lids
    [InlineData("models/fish", 800)]      // round ones, and those that bite
    [InlineData("models/plants", 500)]
    [InlineData("models/rocks", 400)]
    [InlineData("models", 1700)]
    public void Models_keep_to_their_triangles(string folder, int most)
    {
        // The count is padded to six characters, so that the next line can cut it off and parse it
        // again.
        var all = Content.List(folder).Select(static path => $"{Triangles(Content.Load<Mesh>(path)!),6} {path}").Order();
        // Comparing with an empty text makes the failure list all models over the budget, with
        // their counts.
        Assert.Equal("", string.Join('\n', all.Where(one => int.Parse(one[..6]) > most)));
        foreach (var path in Content.List(folder))
        {
            var mesh = Content.Load<Mesh>(path)!;
            // Over 200 triangles, the last coarser version may have at most 60 percent: 1000 allow
            // 600.
            if (Triangles(mesh) > 200) Assert.True(Triangles(mesh.Coarser[^1]) <= 0.6f * Triangles(mesh), $"{path} has no cheap version");
        }
    }

    [Fact]
    public void Sharks_face_ahead_and_know_the_places_where_things_are_put()
    {
        foreach (var path in Content.List("models/sharks"))
        {
            var points = Content.Load<Mesh>(path)!.Points;
            // Sharks look along positive X, so places nearer the snout have the larger X.
            Assert.True(points["mouth"].Position.X > points["swallow"].Position.X);
            Assert.True(points["swallow"].Position.X > points["tail"].Position.X);
            Assert.True(points["back"].Position.Y > points["belly"].Position.Y);
            foreach (var name in (string[])["hat", "glasses", "neck", "body"]) Assert.Contains(name, points);
        }
    }

    /// <summary>One number makes a baby: shorter, with more of its length in front of the back fin.</summary>
    [Theory, InlineData("reef"), InlineData("mako")]
    public void Babies_are_small_and_have_large_heads(string shark)
    {
        Mesh parent = Content.Load<Mesh>($"models/sharks/{shark}")!, baby = Content.Load<Mesh>($"models/babies/{shark}Baby")!;
        Assert.True(baby.Bounds.Size.X < 0.6f * parent.Bounds.Size.X);
        Assert.True(Head(baby) > 1.2f * Head(parent));

        // The share of the length that lies in front of the neck, so size doesn't matter: a neck 1
        // behind the front of a shark 4 long gives 0.25, and its baby needs more than 0.3.
        static float Head(Mesh mesh) => (mesh.Bounds.Max.X - mesh.Points["neck"].Position.X) / mesh.Bounds.Size.X;
    }

    /// <summary>
    /// Three indices make a triangle. Glass is a mesh of its own that may be missing, but it counts
    /// towards the budget.
    /// </summary>
    static int Triangles(Mesh mesh) => (mesh.Triangles.Length + (mesh.Glass?.Triangles.Length ?? 0)) / 3;

    /// <summary>Positive when the triangles are clockwise seen from outside, 0 for leaves with two faces.</summary>
    static float Volume(Mesh mesh)
    {
        var sum = 0f;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vector3 a = mesh.Positions[mesh.Triangles[i]], b = mesh.Positions[mesh.Triangles[i + 1]], c = mesh.Positions[mesh.Triangles[i + 2]];
            // Adds six times the signed volume of the tetrahedron between the centre and the
            // triangle. Only the sign of the sum is used, so the factor stays.
            sum += Vector3.Dot(a - mesh.Bounds.Centre, Vector3.Cross(b - a, c - a));
        }
        return sum;
    }
}
