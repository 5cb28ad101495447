/*
 * Checks that each avatar and frame in the tables can be earned by playing. One player is given
 * every artifact, every hero that isn't hidden and the experience of all levels, then has stars
 * and levels raised directly, and tries to activate everything. A new row whose condition this
 * growth doesn't meet makes the test fail.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class AvatarSourceTests : ServerRules
{
    [Fact]
    public void A_player_who_has_grown_everything_can_activate_every_avatar_and_frame()
    {
        // The face is refused at first, so its later activation is owed to the growth below.
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_USER_FACE_ACTIVE, new { face_id = 12 }));
        Me.Give([.. ArtifactConfigCategory.Instance.GetAll().Keys.Select(id => new ThingArtifactParam(id, 1))]);
        Me.Give([.. HeroConfigCategory.Instance.GetAll().Values.Where(row => !row.Hide).Select(row => new ThingHeroParam(row.id, 1))]);
        Me.Give(new ThingExpParam(LevelConfigCategory.Instance.GetAll().Values.Sum(level => level.exp)));
        // Writing the values directly spares the test the costs of upgrading. Artifacts get the
        // highest star of their own quality.
        Me.Edit(player =>
        {
            foreach (var hero in player.Get<HeroCollection>().heroes.Values) hero.star = 10;
            foreach (var artifact in player.Get<ArtifactCollection>().artifacts.Values)
            {
                var quality = ArtifactConfigCategory.Instance.Get(artifact.id)!.quality;
                artifact.level = 10;
                artifact.star_level = ArtifactStarLevelUpgradeConfigCategory.Instance.GetQualityMaxStarLevel(quality);
            }
        });

        var faces = UserFaceConfigCategory.Instance.GetAll().Keys;
        var frames = UserFaceFrameConfigCategory.Instance.GetAll().Keys;
        // Some are earned by owning others.
        for (var round = 0; round < 2; round++)
        {
            // The result is ignored on purpose: a face refused in the first round may pass in the
            // second, once others are owned. A longer chain of such conditions would need more
            // rounds.
            foreach (var face_id in faces) Me.Try(SERVER_API_USER_FACE_ACTIVE, new { face_id });
            foreach (var frame_id in frames) Me.Try(SERVER_API_USER_FACE_FRAME_ACTIVE, new { frame_id });
        }
        Assert.Equal(faces.Order(), Me.Get<AvatarCollection>().faces.Order());
        Assert.Equal(frames.Order(), Me.Get<AvatarCollection>().frames.Order());
    }
}
