/*
 * Checks what remains after a kill, a blast or a find: corpse pieces, explosion debris and the
 * copy of a collectable shown before the camera. Templates are built by hand from small pieces
 * with a mesh, then spawned through the game's own paths. The tests step to just before and just
 * after the moment when something should vanish.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class DebrisTests : RunTest
{
    /// <summary>
    /// The name matters for corpses, which pick their root piece by it; the mesh gives the piece
    /// something to draw.
    /// </summary>
    static SceneObject Piece(string name, SceneObject parent)
    {
        var piece = new SceneObject(name, parent);
        piece.Add<MeshRenderer>().Mesh = Content.Load<Mesh>("models/fish/sardine");
        return piece;
    }

    [Fact]
    public void Corpse_is_swallowed_by_its_root_piece_while_the_others_float_away()
    {
        var corpse = Template(sardine, "Corpse");
        // The template comes with an Edible, which has to be gone before the corpse is copied.
        EngineObject.DestroyNow(corpse.Get<Edible>());
        corpse.Add<Corpse>().m_corpseRootName = "Head";
        foreach (var name in (string[])["Head", "Fin", "Tail"]) Piece(name, corpse);
        var fish = Manager.Spawn(Template(sardine, add: one => one.Get<Edible>()!.m_corpsePrefab = corpse), null, new Vector3(1, 0, 0), Quaternion.Identity);
        Step();
        var mouth = Mouth();
        // Shaking keeps the corpse in the mouth. Without it the body would be swallowed before the
        // other pieces have had their time.
        mouth.forcedShaking = true;
        fish.Get<Edible>()!.OnBitten(mouth, Edible.KillStyle.normal, Kills());
        StepSeconds(0.5f);
        Assert.False(fish);
        var body = Scenes.FindByType<Corpse>()!;
        // The corpse has taken the fish's place: it hangs on the same mouth and knows the same
        // attacker.
        Assert.Equal((mouth, mouth.Object), (body.attacker, body.Object.Parent));
        Assert.Equal(["Fin", "Tail"], Scenes.FindAllByType<CorpseGib>().Select(gib => gib.Name));
        StepSeconds(1.1f);
        Assert.Empty(Scenes.FindAllByType<CorpseGib>());
        Assert.True(body);
        mouth.forcedShaking = false;
        Step(2);
        Assert.False(body);
    }

    [Fact]
    public void Explosion_throws_sixteen_pieces_that_fade_together()
    {
        App.ms_soundPlayer = new SceneObject("Sounds").Add<SoundPlayer>();
        var debris = Template(mineDebris);
        Piece("Shard", debris);
        debris.Add<AutoDeleter>();
        var blast = new SceneObject("Blast");
        // The object stays inactive until the prefab is set, so that the exploder does not start
        // without its debris.
        blast.SetActive(false);
        blast.Add<Exploder>().m_debrisPrefab = debris;
        blast.SetActive(true);
        Step(2);
        var pieces = Scenes.FindAllByType<AutoDeleter>();
        Assert.Equal(16, pieces.Count);
        StepSeconds(1.5f);
        var looks = pieces.Select(piece => piece.GetInChildren<MeshRenderer>()!.DrawnMaterial!).Distinct();
        // Distinct leaves a single material, so the pieces share one and fade alike. About 1.5
        // seconds in, they are half transparent.
        Assert.InRange(Assert.Single(looks).Values.Float("_Alpha", 1), 0.4f, 0.6f);
        StepSeconds(0.6f);
        Assert.Empty(Scenes.FindAllByType<AutoDeleter>());
    }

    [Fact]
    public void Special_find_is_shown_for_four_seconds_and_a_sardine_is_not()
    {
        var display = new SceneObject("Display").Add<EdibleVisualiser>();
        display.m_targetPosition = new Vector3(0, 0, 12);
        // The list counts from zero, so index 2 belongs to collectableItem3.
        display.m_CollectableItemScales[2] = 0.5f;
        SceneObject Find(TypeAttributes.TypeID type) =>
            Manager.Spawn(Template(type, add: one => Piece("Look", one)), null, new Vector3(9, 5, 0), Quaternion.Identity);
        Step();
        var camera = GameLogic.ms_gameCamera.Object;
        display.Capture(Find(sardine));
        Assert.Empty(camera.Children);
        display.Capture(Find(collectableItem3));
        StepSeconds(1.5f);
        var shown = Assert.Single(camera.Children);
        // The target is relative to the camera: 12 in front of one at z = -50 gives -38.
        Assert.Equal((new Vector3(0, 0, -38), new Vector3(0.5f)), (shown.Transform.Position, shown.Transform.LocalScale));
        // This makes 3.9 seconds since the capture; the next step passes four.
        StepSeconds(2.4f);
        Assert.True(shown);
        StepSeconds(0.2f);
        Assert.False(shown);
    }
}
