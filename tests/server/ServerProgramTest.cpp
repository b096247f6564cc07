#include <fcntl.h>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>

#include <filesystem>
#include <thread>

#include "base/program/Settings.h"
#include "protocol/requests/RegistrationRecords.h"
#include "protocol/wire/Crypto.h"
#include "support/Paths.h"
#include "support/TestFolder.h"
#include "support/server/GameClient.h"

namespace {

// Runs the server as a separate program.
class ServerProgram {
public:
    enum Starter { Game, Service };

    // The log goes into a file. The input is a pipe in both cases, but for a service its other end is closed.
    ServerProgram(const std::filesystem::path& dataFolder, const std::filesystem::path& log, Starter starter = Game) {
        int input[2], output[2];
        if (pipe(input) != 0 || pipe(output) != 0) throw std::runtime_error("no pipe");
        _process = fork();
        if (_process == 0) {
            dup2(input[0], STDIN_FILENO);
            close(input[1]);
            dup2(output[1], STDOUT_FILENO);
            dup2(open(log.c_str(), O_CREAT | O_WRONLY | O_APPEND, 0600), STDERR_FILENO);
            execl(BuildPath("emberstage-server").c_str(), "emberstage-server", "--data", dataFolder.c_str(),
                  "--compress", starter == Game ? "--with-input" : nullptr, nullptr);
            _exit(1);
        }
        close(input[0]);
        close(output[1]);
        _input = input[1];
        if (starter == Service) close(std::exchange(_input, -1));
        for (char letter; read(output[0], &letter, 1) == 1 && letter != '\n';) url += letter;
        close(output[0]);
    }
    ~ServerProgram() { Kill(); }

    void Kill() {
        if (_process == 0) return;
        kill(_process, SIGKILL);
        waitpid(std::exchange(_process, 0), nullptr, 0);
        if (_input >= 0) close(_input);
    }

    std::string url;

private:
    pid_t _process;
    int _input;
};

}  // namespace

TEST(ServerProgram, KeepsConfirmedDataWhenKilled) {
    TestFolder folder;
    Settings::Load(SourcePath("settings.txt"));
    Crypto::LoadKeys();
    std::string requestKey;
    int answered = 0;  // the last number confirmed as saved; the next one may have been saved too
    for (int run = 0; run < 3; ++run) {
        ServerProgram server(folder.path / "new", folder.path / "log");
        ASSERT_FALSE(server.url.empty());
        GameClient client(server.url);
        client.requestKey = requestKey;
        if (run == 0) {
            ASSERT_EQ(client.Login("pim")._result, AckParam::STATE_SUCCESS);
            EXPECT_EQ(client.Rename("Admin"), AckParam::STATE_USERNAME_PROHIBITION)
                << "the tables in the packs prohibit this name";
        } else {
            const std::string saves = client.Saves();
            EXPECT_TRUE(saves == fmt::format("2={}", answered) || saves == fmt::format("2={}", answered + 1)) << saves;
        }
        requestKey = client.requestKey;
        EXPECT_TRUE(client.isCompressing) << "like the server";

        std::thread killing([&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            server.Kill();
        });
        while (client.Save(ClientSave::Intro, std::to_string(answered + 1)) == AckParam::STATE_SUCCESS) ++answered;
        killing.join();
        EXPECT_GT(answered, 0);
    }
}

TEST(ServerProgram, RunsAsAServiceWithoutInput) {
    TestFolder folder;
    Settings::Load(SourcePath("settings.txt"));
    Crypto::LoadKeys();
    ServerProgram server(folder.path / "new", folder.path / "log", ServerProgram::Service);
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_EQ(GameClient(server.url).Login("pim")._result, AckParam::STATE_SUCCESS);
}

TEST(ServerProgram, RequestsCannotFloodTheLog) {
    TestFolder folder;
    Settings::Load(SourcePath("settings.txt"));
    Crypto::LoadKeys();
    const auto log = folder.path / "log";
    ServerProgram server(folder.path / "new", log);
    GameClient client(server.url);
    client.Login("pim");
    RegistrationReq unknown;
    for (int id = 0; id < 1000; ++id) unknown._registrationList.push_back({Registration::specialMission, -id});
    EXPECT_EQ(client.Ask<RegistrationAck>(unknown)._result, AckParam::STATE_SUCCESS);
    EXPECT_LT(std::filesystem::file_size(log), 1000u);
    for (int i = 0; i < 10; ++i) client.Post("/api/" + std::string(5000, 'x'), "");
    EXPECT_LT(std::filesystem::file_size(log), 3000u);
}
